/*
 * Turns a moment of the energy simulation into the readings of an inverter. Powers come straight
 * from the flows, voltages are made up around plausible levels, and currents follow from both, so
 * that the three agree. The list of measures gives names, units and decimals, and is also filtered
 * to what a place can show.
 */
import { drift } from './chance.ts'
import { type Moment, sides } from './energy.ts'
import { round } from './periods.ts'
import { models, type Place } from './sites.ts'
import { temperature } from './weather.ts'

interface Measure {
  code: string
  name: string
  unit: string
  group: 'power' | 'pv' | 'ac' | 'battery'
  decimals: number
}

const measure = (group: Measure['group'], code: string, name: string, unit: string, decimals = 0): Measure => ({
  group,
  code,
  name,
  unit,
  decimals,
})

const row = (group: 'pv' | 'ac', code: string, name: string) => [
  measure(group, `${code}Voltage`, `${name} voltage`, 'V', 1),
  measure(group, `${code}Current`, `${name} current`, 'A', 2),
  measure(group, `${code}Power`, `${name} power`, 'W'),
]

/** All values that an inverter reports. */
export const measures: Measure[] = [
  measure('power', 'pvPower', 'PV power', 'W'),
  measure('power', 'acPower', 'Inverter power', 'W'),
  measure('power', 'feedInPower', 'Grid power', 'W'),
  measure('power', 'loadPower', 'Load power', 'W'),
  measure('power', 'epsPower', 'EPS power', 'VA'),
  ...row('pv', 'pv1', 'PV1'),
  ...row('pv', 'pv2', 'PV2'),
  ...row('ac', 'ac1', 'L1'),
  ...row('ac', 'ac2', 'L2'),
  ...row('ac', 'ac3', 'L3'),
  measure('ac', 'gridFrequency', 'Grid frequency', 'Hz', 2),
  measure('ac', 'acReactivePower', 'Reactive power', 'Var'),
  measure('ac', 'powerFactor', 'Power factor', '', 3),
  measure('battery', 'batteryPower', 'Battery power', 'W'),
  measure('battery', 'batterySoc', 'Battery SOC', '%', 1),
  measure('battery', 'batteryVoltage', 'Battery voltage', 'V', 1),
  measure('battery', 'batteryCurrent', 'Battery current', 'A', 2),
  measure('battery', 'batteryTemperature', 'Battery temperature', '°C', 1),
]

/**
 * `measured` also reports codes that are not in the list, such as `acActivePower`; they are
 * rounded to whole numbers.
 */
const decimals = Object.fromEntries(measures.map(({ code, decimals }) => [code, decimals]))
const batteryVolts = { storage: 192, small: 48, roof: 0, works: 672 }

export const measuresOf = ({ plan, model }: Place) =>
  measures.filter(({ group, code }) => {
    if (group === 'battery') return plan.battery
    // With a single phase, only the codes of L2, L3 and the second PV string are dropped.
    return models[model].phases === 3 || !/^(ac[23]|pv2)/.test(code)
  })

export function measured(place: Place, { flows, stored, hour }: Moment, day: number): Record<string, number> {
  const { solar, inverter, grid, home, battery } = sides(flows)
  const time = day * 24 + hour
  const seed = place.number * 100 + 50
  // Varies by half of `range` to either side, so the grid frequency stays within 0.03 Hz of 50.
  // Each `n` is a series of its own: 0 for the frequency, 1 and 2 for the strings, 4 to 6 for the
  // phases.
  const wander = (n: number, range: number) => (drift(seed + n, time * 6) - 0.5) * range
  const { phases, watts } = models[place.model]
  // The shares must add up to 1, or the strings wouldn't sum to the PV power. At 5000 W they give
  // 2900 W and 2100 W.
  const strings = phases === 3 ? [0.58, 0.42] : [1]
  const values: Record<string, number> = {
    pvPower: solar,
    acPower: inverter,
    acActivePower: inverter,
    acReactivePower: inverter * 0.02,
    powerFactor: inverter ? 0.998 : 1,
    feedInPower: grid,
    loadPower: home,
    epsPower: 0,
    gridFrequency: 50 + wander(0, 0.06),
  }
  strings.forEach((part, n) => {
    // Without sun the voltage is 0, and `line` then gives a current of 0 instead of dividing by
    // it.
    const voltage = solar ? 340 + 60 * part + wander(1 + n, 30) : 0
    Object.assign(values, line(`pv${n + 1}`, solar * part, voltage))
  })
  // The phases share the power equally. Their voltage rises by 6 V when the site feeds in as much
  // as the model's `watts`, and drops when it buys.
  for (let n = 1; n <= phases; n++)
    Object.assign(values, line(`ac${n}`, inverter / phases, 230 + (6 * grid) / watts + wander(3 + n, 5)))
  if (place.plan.battery) {
    const { capacity, power } = place.plan.battery
    const charge = stored / capacity
    // Rises with the charge: a half full `storage` battery has 192 * 1.06 = 203.52 V.
    const voltage = batteryVolts[place.model] * (1.02 + 0.08 * charge)
    values.batPower1 = values.batteryPower = battery
    values.batterySoc = charge * 100
    values.batteryVoltage = voltage
    values.batteryCurrent = battery / voltage
    // The battery warms by up to 6 degrees at its full power, whether it charges or discharges.
    values.batteryTemperature = 16 + temperature(place.number * 100, day, hour) / 4 + (6 * Math.abs(battery)) / power
  }
  // Rounding comes last, so that currents are calculated from exact powers and voltages.
  return Object.fromEntries(Object.entries(values).map(([code, value]) => [code, round(value, decimals[code] ?? 0)]))
}

const line = (code: string, watts: number, voltage: number) => ({
  [`${code}Voltage`]: voltage,
  [`${code}Current`]: voltage ? watts / voltage : 0,
  [`${code}Power`]: watts,
})
