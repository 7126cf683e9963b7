import type { Positions } from '../../device/channels.ts'

// What a box does with its loads. One of the second generation keeps all of it in one map of registers; one of the third
// has a block for itself, and one for each load.

const run = (position: number, register: number, count: number): Positions =>
  Object.fromEntries(Array.from({ length: count }, (_, index) => [position + index, register + index]))

/** Where the answer about a load holds what these registers take. */
export const loadBlock: Positions = { 0: 29, 2: 31, ...run(3, 51, 25), ...run(28, 100, 16), 44: 37 }

/** A load that hangs on up to four outputs has a step for some of their combinations: from here on stand their rates. */
export const stepRates = { G2: { first: 21, none: 0 }, G3: { first: 52, none: 255 } }
