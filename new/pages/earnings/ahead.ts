/*
 * For '/earnings', requests the income of the period that today() gives.
 */
import { today } from '../../../components/period.ts'
import type { Ahead } from '../../shell/questions.ts'
import { getIncomeData } from './requests.ts'

export default {
  '/earnings': () => getIncomeData(today()),
} satisfies Ahead
