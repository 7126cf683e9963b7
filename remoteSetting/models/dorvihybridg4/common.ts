import { bits } from '../../../device/places.ts'
import { is, mayBe } from '../../../device/rows.ts'

/** What this device can do, one bit for each. Register 50 is a guess. */
export const mayHave = (bit: number) => mayBe(bits(50, bit), 1)
export const has = (bit: number) => is(bits(199, bit), 1)
