import { advancedOf } from '../families/older/advanced.ts'
import { modesBy } from '../families/older/powerFactor.ts'
import { older } from './protocol.ts'

const modes = modesBy({ '012345': [2, 6, 7, 9, 19], '012': [21] }, '0123')

export default advancedOf({ order: older, modes })
