/*
 * Ties the list page's path to a request for its first ten applications of rmaType 0.
 */
import type { Ahead } from '../../shell/questions.ts'
import { afterSaleApi } from './requests.ts'

export default {
  '/after-sale-apply/list': () => afterSaleApi.getRmaList({ pageNo: 1, pageSize: 10, rmaType: 0 }),
} satisfies Ahead
