/*
 * Asks for the charger's facts by the deviceSn of its address.
 */
import type { Ahead } from '../../shell/questions.ts'
import { evChangeDetail } from './requests.ts'

export default {
  '/charger/detail': (param) => evChangeDetail.getChargerInfo({ deviceSn: param('deviceSn') }),
} satisfies Ahead
