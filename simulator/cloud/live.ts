/*
 * Answers calls for live values: the list of points that a site has, and their course over time.
 * Both handlers first resolve the call to a site with its clock, then take values from `measured`,
 * or straight from the energy flows when the call names no codes.
 */
import { dayOf } from '../home/days.ts'
import { type Moment, sides } from '../home/energy.ts'
import { measured, measuresOf } from '../home/measures.ts'
import { tenSeconds } from '../home/periods.ts'
import { type Asked, askedAbout } from '../home/asked.ts'
import type { Answers } from '../types.ts'

const powers = ({ flows, stored }: Moment, { place }: Asked) => {
  const { inverter, grid, solar, battery } = sides(flows)
  const capacity = place.plan.battery?.capacity
  // Without a battery `capacity` is undefined, so spreading it adds neither `batP` nor `soc`. With
  // 5 of 10 kWh stored, `soc` is 50.
  return {
    acP: inverter,
    siteP: grid,
    pvP: solar,
    ...(capacity && { batP: battery, soc: (stored / capacity) * 100 }),
    epsP: 0,
  }
}

function points(here: Asked) {
  const values = measured(here.place, here.energy.at(here.now), dayOf(here.now))
  const list = measuresOf(here.place).map(({ code, name, unit, group }) => ({
    code,
    name,
    unit,
    group,
    value: values[code],
  }))
  return {
    inverter: list.filter(({ group }) => group !== 'battery'),
    battery: list.filter(({ group }) => group === 'battery'),
  }
}

export default {
  'LIST /websocket': (call) => points(askedAbout(call)),

  /** First all points of the day, then only the newest. `codes` are the wanted values; without them, the powers. */
  'CURVE /websocket': (call) => {
    const here = askedAbout(call)
    const codes: string[] | undefined = call.body.codes?.split(',')
    return tenSeconds(here.energy, here.now, call.query.first ? 24 : 0, (moment, day) => {
      if (!codes) return powers(moment, here)
      const values = measured(here.place, moment, day)
      // A code that this site has no value for is left out rather than sent as undefined.
      return Object.fromEntries(codes.flatMap((code) => (code in values ? [[code, values[code]!]] : [])))
    })
  },
} satisfies Answers
