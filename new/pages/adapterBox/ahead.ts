/*
 * Ties the detail routes of both box generations to one request for base data, told apart by
 * `deviceType`.
 */
import type { Ahead } from '../../shell/questions.ts'
import { adapterBox } from './requests.ts'

export default {
  '/adapter-box/detail': (param) => adapterBox.getBaseInfo({ wifiSn: param('wifiSn'), deviceType: 1 }),
  '/adapter-box/g3/detail': (param) => adapterBox.getBaseInfo({ wifiSn: param('wifiSn'), deviceType: 2 }),
} satisfies Ahead
