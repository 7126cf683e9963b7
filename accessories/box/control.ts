import type { Positions } from '../../device/channels.ts'
import { signed } from '../../device/places.ts'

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
/** Where they stand in a box of the second generation, by load. */
export const loadConditions = (load: number) => conditions([13, 69, 77, 85][load - 1]!, 10)

/** A load that hangs on up to four outputs has a step for some of their combinations: from here on stand their rates. */
export const stepRates = { G2: { first: 21, none: 0 }, G3: { first: 52, none: 255 } }
