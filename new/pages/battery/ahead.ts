/*
 * Requests the battery structure from the address's siteId and deviceSn alone.
 */
import type { Ahead } from '../../shell/questions.ts'
import { batteryViewApi } from './requests.ts'

export default {
  '/battery/view': (param) => batteryViewApi.structure({ siteId: param('siteId'), deviceSn: param('deviceSn') }),
} satisfies Ahead
