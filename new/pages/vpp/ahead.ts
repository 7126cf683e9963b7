/*
 * Fetches the enrolled programs for `/vpp/list`; `siteId` comes from the parameter `stationId`.
 */
import type { Ahead } from '../../shell/questions.ts'
import { vppApi } from './requests.ts'

export default {
  '/vpp/list': (param) => vppApi.getEnrolledVpp({ siteId: param('stationId') }),
} satisfies Ahead
