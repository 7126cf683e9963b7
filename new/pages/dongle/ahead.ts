/*
 * For '/dongle/detail', requests the dongle named by the address's `wifiSn`.
 */
import type { Ahead } from '../../shell/questions.ts'
import { dongleApi } from './requests.ts'

export default {
  '/dongle/detail': (param) => dongleApi.getDongleInfo({ wsn: param('wifiSn') }),
} satisfies Ahead
