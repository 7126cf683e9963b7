import { bits } from '../../../device/places.ts'
import { is } from '../../../device/rows.ts'
import { arcSensitivity } from '../blocks/arc.ts'
import { features } from '../families/threePhase/advanced.ts'

export default [arcSensitivity(261, is(bits(features, 2), 1))]
