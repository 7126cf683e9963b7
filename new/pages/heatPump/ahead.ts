import type { Ahead } from '../../shell/questions.ts'
import { heatPumpApi } from './requests.ts'

export default {
  '/heat-pump/detail': (param) => heatPumpApi.realTimeData({ deviceSn: param('deviceSn') }),
} satisfies Ahead
