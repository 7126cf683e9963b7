import { nationStandards } from '../../../device/nationStandards.ts'
import { register } from './nationStandard.ts'

/** By time of use, and able to do all. */
export default { 28: 5, 171: 0xffff, [register]: nationStandards.Estonia }
