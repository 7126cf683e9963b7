import { scaled } from '../../../device/places.ts'
import { number, section } from '../../../device/rows.ts'
import { comPort } from '../blocks/communication.ts'
import { has } from './common.ts'

export default [
  comPort(114),
  section(
    'ArcSensitivity',
    [number('ArcTestCount', 250, '1 ~ 30'), number('ArcAccuracy', scaled(10, 251), '90 ~ 100 %')],
    has(7),
  ),
]
