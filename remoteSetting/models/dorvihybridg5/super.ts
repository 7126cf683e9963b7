import { arcSensitivity } from '../blocks/arc.ts'
import { has } from './common.ts'

export default [arcSensitivity(239, has(5))]
