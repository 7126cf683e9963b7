import { getDetail } from '../../components/hub/summary.ts'
import type { Ahead } from '../../shell/questions.ts'

export default {
  '/tolmar/home': (param) => getDetail({ wifiSn: param('wifiSn') }),
} satisfies Ahead
