/*
 * Extends the family's register order by position 194, which gives arcVersion.
 */
import { arcVersion, order as family } from '../families/miniG4/common.ts'

export const order = { ...family, 194: arcVersion }
