import { bits } from '../../../device/places.ts'
import { is } from '../../../device/rows.ts'
import { arcSensitivity } from '../blocks/arc.ts'
import { features } from '../families/threePhase/advanced.ts'

export default [arcSensitivity(277, is(bits(features, 5), 1))]
