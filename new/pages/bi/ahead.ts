/*
 * Lists the two requests behind /bi/detail, passing the address's sn as deviceSn.
 */
import type { Ahead } from '../../shell/questions.ts'
import { biDeviceApi } from './requests.ts'

export default {
  '/bi/detail': (param) =>
    [biDeviceApi.getBaseInfo, biDeviceApi.getRealTimeData].map((ask) =>
      ask({ deviceSn: param('sn'), wifiSn: param('wifiSn') }),
    ),
} satisfies Ahead
