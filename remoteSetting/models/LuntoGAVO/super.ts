import { assumed } from '../../../device/rows.ts'
import { arcSensitivity } from '../blocks/arc.ts'

export default [assumed(arcSensitivity(560))]
