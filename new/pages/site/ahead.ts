/*
 * Ties the path `/site-battery` to a request for the day's storage data.
 */
import { today } from '../../../components/period.ts'
import type { Ahead } from '../../shell/questions.ts'
import { hcSecApi } from './requests.ts'

export default {
  '/site-battery': () => hcSecApi.getEstorageData(today()),
} satisfies Ahead
