import { bits, type Words } from '../../../device/places.ts'

// What the pages of this line have in common.

export const safetyCode = 61

/** What this device can do, one bit for each. */
export const feature = (bit: number) => bits(50, bit).read

const countsVolts = feature(2)
/** How the device measures its battery. */
export const inPercent = (at: Words) => countsVolts(at) === 0
export const inVolts = (at: Words) => countsVolts(at) === 1
/** Holds before the first read too. */
export const notInPercent = (at: Words) => countsVolts(at) !== 0
