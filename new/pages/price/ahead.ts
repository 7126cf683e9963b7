/*
 * Ties the path of the price page to its request.
 */
import type { Ahead } from '../../shell/questions.ts'
import { epriceApi } from './requests.ts'

export default {
  '/eprice/main': () => epriceApi.getEprice(),
} satisfies Ahead
