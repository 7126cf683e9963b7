/*
 * Requests a meter's details for its realtime page, with both numbers taken from `param`.
 */
import type { Ahead } from '../../shell/questions.ts'
import { meterApi } from './requests.ts'

export default {
  '/meter/realtime': (param) => meterApi.getMeterList({ deviceSn: param('deviceSn'), wifiSn: param('wifiSn') }),
} satisfies Ahead
