/*
 * For '/data-hub', requests the hub's base data and its ports, using parameters of the address.
 */
import type { Ahead } from '../../shell/questions.ts'
import { kolvaneApi } from './requests.ts'

export default {
  '/data-hub': (param) => [
    kolvaneApi.getKolvaneBaseInfo({ wifiSn: param('wifiSn'), siteId: param('siteId') }),
    kolvaneApi.getPortDetailList({ deviceSn: param('deviceSn') }),
  ],
} satisfies Ahead
