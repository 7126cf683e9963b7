import { advancedOf } from '../families/older/advanced.ts'
import { modesBy } from '../families/older/powerFactor.ts'
import { order } from './protocol.ts'

/** By the modes of reactive power, the grid standards that leave just these. */
export const standards = {
  '012345': [2, 6, 7, 21, 22, 23, 24, 26, 27, 28, 29, 30, 33],
  '0123': [0, 1, 9, 10, 11, 12, 16, 17, 18, 19],
  '01235': [32, 36],
}

export default advancedOf({ order, modes: modesBy(standards, '012'), softStart: true })
