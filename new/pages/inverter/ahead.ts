/*
 * Requests an inverter's details by the path of its page, from the `sn` parameter.
 */
import type { Ahead } from '../../shell/questions.ts'
import { inverterApi } from './requests.ts'

export default {
  '/inverter/detail': (param) => inverterApi.getDetailInfo({ sn: param('sn') }),
} satisfies Ahead
