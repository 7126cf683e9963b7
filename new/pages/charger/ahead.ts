import type { Ahead } from '../../shell/questions.ts'
import { chargerApi } from './requests.ts'

export default {
  '/charger/detail': (param) => chargerApi.getChargerInfo({ deviceSn: param('deviceSn') }),
} satisfies Ahead
