import { arcSensitivity } from '../blocks/arc.ts'
import { has } from '../families/singlePhase/features.ts'

export default [arcSensitivity(239, has(5))]
