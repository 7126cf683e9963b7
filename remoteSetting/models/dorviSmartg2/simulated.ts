/*
 * Sets arcVersion to 1, at which super.ts asks for a percentage.
 */
import { arcVersion } from '../families/miniG4/common.ts'

export default { [arcVersion]: 1 }
