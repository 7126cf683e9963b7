import { bits, high, low, moment, type Words } from '../../../device/places.ts'

// What the pages of this line have in common.

export const safetyCode = (at: Words) => at(61)

/** What this device can do, one bit for each. */
export const feature = (bit: number) => bits(50, bit).read

export const clockPlace = moment(high(27), low(27), high(26), low(26), high(25))

export const onOff = { Disable: 0, Enable: 1 }
