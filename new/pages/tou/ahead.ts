/*
 * Ties the paths of two list pages to the requests that fetch their lists.
 */
import type { Ahead } from '../../shell/questions.ts'
import { hcTouApi, templates } from './requests.ts'

export default {
  '/hc/tou/tou-list': () => hcTouApi.getTouSettingList({}),
  '/hc/tou/template-list': () => templates(),
} satisfies Ahead
