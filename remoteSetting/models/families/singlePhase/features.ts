import { bits } from '../../../../device/places.ts'
import { is } from '../../../../device/rows.ts'

/** What this device can do, one bit for each. */
export const has = (bit: number) => is(bits(50, bit), 1)
