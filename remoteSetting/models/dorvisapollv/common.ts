import { bits } from '../../../device/places.ts'
import { is, mayBe } from '../../../device/rows.ts'

// What the pages of this line have in common.

export const safetyCode = 61

/** How the device measures its battery. */
const measure = bits(50, 2)
export const inPercent = is(measure, 0)
export const inVolts = is(measure, 1)
/** Holds before the first read too. */
export const notInPercent = mayBe(measure, 1)
