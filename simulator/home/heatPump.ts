/*
 * Holds the registers of each simulated heat pump as a map from register number to 16-bit word,
 * one map per serial number, kept in the world. Pages read them in groups by position. A write
 * stores the word and may also change other registers: commands set or clear flags, and a new mode
 * brings its own target limits.
 */
import type { RegisterValue } from '../../device/places.ts'
import { flatten } from '../../device/rows.ts'
import { heatPumpParamGroups } from '../../new/pages/heatPump/parameters.ts'
import { controls, summary } from '../../new/pages/heatPump/registers.ts'
import { functions } from '../../new/pages/heatPump/timers.ts'
import type { World } from '../types.ts'

/** The first values of a heat pump with two zones and hot water, in heating mode. */
const first = {
  6400: 2,
  3: 2,
  4: 55,
  5: 25,
  8: 60,
  9: 30,
  16: 55,
  17: 25,
  25: 0b101,
  26: 0,
  89: 2,
  95: 1,
  5407: 7 * 256 + 25,
  5408: 25 * 256 + 55,
  5409: 30 * 256 + 60,
  5410: 0b1,
  5411: 6 * 256,
  5417: 8 * 256 + 30,
  5423: 2,
  5429: 52,
  6401: 18,
  6402: 38,
  6403: 50,
  6407: 32,
  6412: 2,
}

/**
 * `Object.entries` gives the register numbers as text, so they are turned back into numbers;
 * otherwise lookups by number would find nothing.
 */
const wordsOf = (world: World, sn: string) =>
  world.keep(`heat pump ${sn}`, () => new Map(Object.entries(first).map(([reg, word]) => [Number(reg), word])))

export const readerOf = (world: World, sn: string) => (reg: number) => wordsOf(world, sn).get(reg) ?? 0

const switches = flatten([...controls, ...functions]).flatMap((row) =>
  'place' in row && row.place.sent ? [row.place] : [],
)

/** The registers of a group, by position. */
export function groupOf(world: World, sn: string, group: number) {
  const at = readerOf(world, sn)
  if (group === 1) return Object.values(summary[1]).map(at)
  if (group === 24) {
    // Flags are listed under the register that switches them on, though their state is read from
    // wherever `place.read` looks.
    const flags = new Map(switches.map((place) => [place.sent!(1)[0]!.reg, place.read(at)]))
    return Array.from({ length: 1091 }, (_, command) => flags.get(command) ?? 0)
  }
  // Hides the table `first` above. A group that is neither 23 nor among the parameter groups
  // throws here.
  const first =
    group === 23 ? 5406 : heatPumpParamGroups.find(({ queryCodes }) => queryCodes === group)!.initDataAddress
  return Array.from({ length: 106 }, (_, position) => at(first + position))
}

/** Writes a value. Some registers are commands, which set or clear a flag. */
export function writeRegister(world: World, sn: string, { reg, val }: RegisterValue) {
  const words = wordsOf(world, sn)
  const at = readerOf(world, sn)
  for (const place of switches)
    for (const value of [0, 1])
      if (place.sent!(value).some((sent) => sent.reg === Number(reg) && sent.val === Number(val)))
        for (const held of place.write(value, at) ?? []) words.set(held.reg, Number(held.val))
  // Keeps the low 16 bits, so -5 is stored as 65531.
  words.set(Number(reg), Number(val) & 0xffff)
  if (Number(reg) !== 6400 || Number(val) > 2) return
  words.set(3, Number(val))
  // Each mode has its own lowest and highest target.
  const range = at(Number(val) === 1 ? 5407 : 5408)
  // The high byte is the lowest target, the low byte the highest. With the first values, mode 1
  // reads 7 * 256 + 25, so register 5 becomes 7 and register 4 becomes 25.
  words.set(5, range >> 8)
  words.set(4, range & 0xff)
}
