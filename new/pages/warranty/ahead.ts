/*
 * Names the warranty list's first request by its path: page 1 with 10 rows, for business type 4 if
 * `appType` is '4', otherwise 1.
 */
import type { Ahead } from '../../shell/questions.ts'
import { warrantyApi } from './requests.ts'

export default {
  '/warranty/list': (param) =>
    warrantyApi.getWarrantyList({ pageNo: 1, pageSize: 10, businessType: param('appType') === '4' ? 4 : 1 }),
} satisfies Ahead
