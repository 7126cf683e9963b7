import { dayOf, hourOf, momentText, timeText } from '../home/days.ts'
import { type Moment, sides } from '../home/energy.ts'
import { measured, measuresOf } from '../home/measures.ts'
import { columns } from '../home/periods.ts'
import { type Asked, askedAbout } from '../home/asked.ts'
import type { Answers } from '../types.ts'

const every = 10 // seconds

const powers = ({ flows, stored }: Moment, { place }: Asked) => {
  const { inverter, grid, solar, battery } = sides(flows)
  const capacity = place.plan.battery?.capacity
  return {
    acP: inverter,
    siteP: grid,
    pvP: solar,
    ...(capacity && { batP: battery, soc: (stored / capacity) * 100 }),
    epsP: 0,
  }
}

/** Ten-second points since midnight, or only the newest. */
function curve(here: Asked, whole: boolean, values: (moment: Moment, day: number) => Record<string, number>) {
  const day = dayOf(here.now)
  const last = Math.floor(hourOf(here.now) * (3600 / every)) / (3600 / every)
  const moments = here.energy.closely(day, whole ? 0 : last, last, every)
  const rows = moments.map((moment): [string, Record<string, number>] => [
    timeText(day, moment.hour),
    values(moment, day),
  ])
  return columns(rows, rows[0]![1])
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

/** Some measured values, by their codes. */
function valuesOf({ place }: Asked, codes = '') {
  return (moment: Moment, day: number) => {
    const values = measured(place, moment, day)
    return Object.fromEntries(codes.split(',').flatMap((code) => (code in values ? [[code, values[code]!]] : [])))
  }
}

export default {
  'LIST /websocket': (call) => points(askedAbout(call)),

  'CURVE /websocket': (call) => {
    const here = askedAbout(call)
    const whole = Boolean(call.query.first)
    return call.body.codes
      ? curve(here, whole, valuesOf(here, call.body.codes))
      : curve(here, whole, (moment) => powers(moment, here))
  },

  /** The same points as the socket sends, at once. */
  'GET /helvan/v1/ts/recentData': (call) => {
    const here = askedAbout(call)
    return { ...points(here), updateTime: momentText(here.now) }
  },

  /** Ten-second curves of some `codes` since midnight. */
  'GET /helvan/v1/ts/historyData': (call) => {
    const here = askedAbout(call)
    return curve(here, true, valuesOf(here, call.query.codes))
  },

  'GET /helvan/v1/ts/heartbeatConfig': () => ({ heartbeat: every }),
} satisfies Answers
