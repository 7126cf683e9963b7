import { arcSensitivity } from '../blocks/arc.ts'

export default [arcSensitivity(560)]
