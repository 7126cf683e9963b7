/*
 * Asks both questions behind the hub's home page at once, with one `wifiSn`.
 */
import { getBaseInfo, getDetail } from '../../components/hub/summary.ts'
import type { Ahead } from '../../shell/questions.ts'

export default {
  '/tolmar/home': (param) => [getDetail, getBaseInfo].map((ask) => ask({ wifiSn: param('wifiSn') })),
} satisfies Ahead
