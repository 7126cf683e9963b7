import type { Ahead } from '../../shell/questions.ts'
import { dataHubApi } from './requests.ts'

export default {
  '/data-hub': (param) => [
    dataHubApi.getKolvaneBaseInfo({ wifiSn: param('wifiSn'), siteId: param('siteId') }),
    dataHubApi.getPortDetailList({ deviceSn: param('deviceSn') }),
  ],
} satisfies Ahead
