/*
 * Turns the simulated energy of a home into the numbers a device reports at this moment. The
 * values are first collected under the names of the live maps, and then laid out in one of two
 * ways: as 16-bit registers by the map for the device's type, or for direct dongles as a plain
 * list of shown values.
 */
import { directLiveLayout, liveMaps, type LiveName } from '../../old/local/liveMaps.ts'
import { dayOf } from '../home/days.ts'
import { sides } from '../home/energy.ts'
import { measured } from '../home/measures.ts'
import { stateOf } from '../home/asked.ts'
import { numberOf, placeOf } from '../home/sites.ts'
import type { World } from '../types.ts'
import type { Device } from './define.ts'

/** The present values of the home, as the device has them in its registers. */
export function liveWords(world: World, { type, siteId, faults, dongle }: Device): number[] {
  // The values come from the site and not from the device, so devices with the same `siteId` agree
  // with each other.
  const place = placeOf(numberOf(siteId))
  const now = world.now()
  const site = stateOf(world, place).energy
  const moment = site.at(now)
  const today = sides(moment.today)
  const total = sides(moment.total)
  const seen = measured(place, moment, dayOf(now))
  const values: Partial<Record<LiveName, number | undefined>> = {
    Yield_Today: today.solar,
    Yield_Total: total.solar,
    RunMode: faults ? 3 : 2,
    feedInPower: seen.feedInPower,
    FeedInEnergy: total.sold,
    ConsumeEnergy: total.bought,
    BAT_Power: seen.batteryPower,
    BatteryCapacity: seen.batterySoc,
    BatteryVoltage: seen.batteryVoltage,
    BatteryTemperature: seen.batteryTemperature,
  }
  // Devices for two battery packs have the first one.
  for (const name of ['BAT_Power', 'BatteryCapacity', 'BatteryVoltage', 'BatteryTemperature'] as const)
    values[`${name}1`] = values[name]
  // String 2, for example, fills `PowerDc2`, `Vdc2` and `Idc2` from the `pv2` measurements.
  for (const string of [1, 2]) {
    values[`PowerDc${string}`] = seen[`pv${string}Power`]
    values[`Vdc${string}`] = seen[`pv${string}Voltage`]
    values[`Idc${string}`] = seen[`pv${string}Current`]
  }
  // The measurements count phases from 1, so index 0 is phase A and reads `ac1Power`. All three
  // phases share one frequency.
  for (const [index, phase] of (['A', 'B', 'C'] as const).entries()) {
    values[`Grid${phase}Power`] = seen[`ac${index + 1}Power`]
    values[`Grid${phase}Voltage`] = seen[`ac${index + 1}Voltage`]
    values[`Grid${phase}Current`] = seen[`ac${index + 1}Current`]
    values[`Freqac${phase}`] = seen.gridFrequency
  }
  // The total output below is set for direct devices only.
  if (!dongle.direct) return wordsOf(type, values)
  values.OutputPower = (values.GridAPower ?? 0) + (values.GridBPower ?? 0) + (values.GridCPower ?? 0)
  // Positions that the layout doesn't name stay 0, and so do values the home doesn't have. The
  // others are rounded to one decimal, so 53.27 is sent as 53.3.
  const shown: number[] = Array.from({ length: 100 }, () => 0)
  for (const [name, position] of Object.entries(directLiveLayout))
    shown[position] = Number((values[name as LiveName] ?? 0).toFixed(1))
  return shown
}

function wordsOf(type: number, values: Partial<Record<LiveName, number | undefined>>) {
  // A type that no map lists is treated as a three-phase hybrid.
  const { map } = Object.values(liveMaps).find(({ types }) => types.includes(type)) ?? liveMaps.threePhaseHybridLiveMap!
  const words: number[] = Array.from({ length: 300 }, () => 0)
  for (const [name, value] of Object.entries(values)) {
    const place = map[name as LiveName]
    // A map needn't have every name; what it lacks is skipped, and registers nobody writes stay 0.
    if (!place || value === undefined) continue
    // A place without a scale takes whole numbers, so 231.6 becomes 232. With a scale the decimals
    // are left for `write`.
    const fitting = place.scale ? value : Math.round(value)
    // `write` can read the words filled so far, so values may share a register. The mask keeps 16
    // bits, which turns -500 into 65036.
    for (const { reg, val } of place.write(fitting, (at) => words[at]) ?? []) words[reg] = Number(val) & 0xffff
  }
  return words
}
