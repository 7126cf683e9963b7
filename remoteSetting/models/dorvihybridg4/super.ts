import { scaled } from '../../../device/places.ts'
import { section } from '../../../device/rows.ts'
import { arcAccuracy } from '../blocks/arc.ts'
import { comPort } from '../blocks/communication.ts'
import { has } from './common.ts'

export default [comPort(114), section('ArcSensitivity', arcAccuracy(250, scaled(10, 251), '90 ~ 100 %'), has(7))]
