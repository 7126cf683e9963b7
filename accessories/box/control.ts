import type { Positions } from '../../device/channels.ts'
import { bits, hourHigh, hourLow, low, type Place, register, signed } from '../../device/places.ts'
import { apart, inTurn } from '../../device/slots.ts'

// What a box does with its loads. One of the second generation keeps all of it in one map of registers; one of the third
// has a block for itself, and one for each load.

const run = (position: number, register: number, count: number): Positions =>
  Object.fromEntries(Array.from({ length: count }, (_, index) => [position + index, register + index]))

/** Where the answer about a load holds what these registers take. */
export const loadBlock: Positions = { 0: 29, 2: 31, ...run(3, 51, 25), ...run(28, 100, 16), 44: 37 }

/** What decides when the signal of a load comes and goes: eight registers in turn, and what they take. */
export const conditions = (first: number, leastSoc = 0) => ({
  feedIn: [signed(first), '0 ~ 30000 W'] as const,
  socAbove: [first + 1, '0 ~ 100 %'] as const,
  onTogether: first + 2,
  consumption: [signed(first + 3), '0 ~ 30000 W'] as const,
  socBelow: [first + 4, `${leastSoc} ~ 100 %`] as const,
  offTogether: first + 5,
  atLeast: [first + 6, '5 ~ 1200 min'] as const,
  atMost: [first + 7, '5 ~ 1200 min'] as const,
})
/** Where they begin in a box of the second generation, by load. */
export const firstCondition = (load: number) => [13, 69, 77, 85][load - 1]!
export const loadConditions = (load: number) => conditions(firstCondition(load), 10)

/** A load that hangs on up to four outputs has a step for some of their combinations: from here on stand their rates. */
export const stepRates = { G2: { first: 21, none: 0 }, G3: { first: 52, none: 255 } }

/** When a box of the second generation runs its loads. Of its words come first: on, months, days, start, end. */
export const boxPeriods = { words: inTurn(38, 5), count: 6, on: register(0) }
export const [months, weekdays, from, until] = [register(1), register(2), hourHigh(3), hourHigh(4)]

/** When one of the third runs a load, and at which step. One that isn't repeated keeps the days that it once had. */
export const loadPeriods = { words: inTurn(100, 4), count: 4, on: low(2), free: [0, 0, 255, 0] }
export const [start, end, days, repeated, step] = [hourLow(0), hourLow(1), bits(2, 8, 7), bits(2, 15), register(3)]
/** Those that run once meet each other only. */
const turns: Place = { ...days, read: (at) => (repeated.read(at) ? days.read(at) : 0x80) }

export const apartInBox = (reason: string) => apart(reason, from, until, months, weekdays)
export const apartInLoad = (reason: string) => apart(reason, start, end, turns)
