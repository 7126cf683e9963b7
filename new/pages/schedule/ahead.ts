/*
 * Ties the path `/energy-analysis` to a request for the day's figures; the day is worked out when
 * the function is called.
 */
import { today } from '../../../components/period.ts'
import type { Ahead } from '../../shell/questions.ts'
import { getEnergyAnalysisData } from './analysis.ts'

export default {
  '/energy-analysis': () => getEnergyAnalysisData(today()),
} satisfies Ahead
