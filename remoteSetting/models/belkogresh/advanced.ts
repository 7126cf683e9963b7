import { advancedOf } from '../families/older/advanced.ts'
import { modesBy } from '../families/older/powerFactor.ts'
import { order } from './protocol.ts'

const standards = {
  '012345': [2, 6, 7, 9, 22, 23, 24, 26, 27, 28, 29, 30],
  '123': [0, 1],
  '01245': [21],
}

export default advancedOf({ order, modes: modesBy(standards, '012'), softStart: true })
