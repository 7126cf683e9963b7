import type { Ahead } from '../../shell/questions.ts'
import { hcTouApi } from './requests.ts'

export default {
  '/hc/tou/tou-list': () => hcTouApi.getTouSettingList({}),
  '/hc/tou/template-list': () => hcTouApi.getTouUserTemplatePage({ pageNo: 1, pageSize: 500 }),
} satisfies Ahead
