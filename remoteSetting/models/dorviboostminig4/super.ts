import { bits } from '../../../device/places.ts'
import { choice, is, section } from '../../../device/rows.ts'
import { onOff } from '../blocks/switched.ts'
import { features, reset } from '../families/miniG4/common.ts'
import { sensitivity } from '../families/miniG4/super.ts'

export default [
  reset,
  sensitivity(0),
  section('RCD_Optimize', [choice('RCD_Optimize', 215, onOff)], is(bits(features, 2), 1)),
]
