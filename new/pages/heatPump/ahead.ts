import type { Ahead } from '../../shell/questions.ts'
import { heatPumpApi } from './requests.ts'

export default {
  // One whose dongle was never in a network has nothing to tell.
  '/heat-pump/detail': (param) =>
    ['', 'null'].includes(param('sn')) || heatPumpApi.realTimeData({ deviceSn: param('deviceSn') }),
} satisfies Ahead
