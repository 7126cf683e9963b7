import type { Positions } from '../../device/order.ts'
import { bits, hourHigh, hourLow, low, type Place, register, signed } from '../../device/places.ts'
import { apart, inTurn } from '../../device/slots.ts'

// How a box controls its loads. A box of the second generation has everything in one set of registers, one of the third
// has a set for itself and one for each load.

const run = (position: number, register: number, count: number): Positions =>
  Object.fromEntries(Array.from({ length: count }, (_, index) => [position + index, register + index]))

/** The order of the answer about a load. */
export const loadBlock: Positions = { 0: 29, 2: 31, ...run(3, 51, 25), ...run(28, 100, 16), 44: 37 }

/** When a load is switched on and off: eight consecutive registers, with their ranges. */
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
/** The conditions of a load at a G2 box. */
export const loadConditions = (load: number) => conditions([13, 69, 77, 85][load - 1]!, 10)

/** A load at up to four outputs has steps, one for each combination. These are the registers of their power rates. */
export const stepRates = { G2: { first: 21, none: 0 }, G3: { first: 52, none: 255 } }

/** The schedule of a box of the second generation. The words of an entry: on, months, days, start, end. */
export const boxPeriods = { words: inTurn(38, 5), count: 6, on: register(0) }
export const [months, weekdays, from, until] = [register(1), register(2), hourHigh(3), hourHigh(4)]

/** The schedule of a load at a box of the third generation. An entry that isn't repeated still has its old days. */
export const loadPeriods = { words: inTurn(100, 4), count: 4, on: low(2), free: [0, 0, 255, 0] }
export const [start, end, days, repeated, step] = [hourLow(0), hourLow(1), bits(2, 8, 7), bits(2, 15), register(3)]
/** Entries that run once only overlap with each other. */
const turns: Place = { ...days, read: (at) => (repeated.read(at) ? days.read(at) : 0x80) }

export const apartInBox = (reason: string) => apart(reason, from, until, weekdays, months)
export const apartInLoad = (reason: string) => apart(reason, start, end, turns)
