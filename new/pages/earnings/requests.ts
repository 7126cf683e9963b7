import type { ChartRecords } from '../../../components/charts/points.ts'
import type { Period } from '../../../components/period.ts'
import { post } from '../../shell/calls.ts'

export interface Income {
  income?: number
  /** Saved by using own energy, and earned by selling it. */
  reduceElecIncome?: number
  feedIncome?: number
  /** Parts of what was saved. */
  selfIncome?: number
  heatPumpIncome?: number
  /** The day of the totals. */
  dataTime?: string
  currencySymbol?: string
  currencyCode?: string
  /** 1 where a heat pump saves, too. */
  pumpFlag?: number
  /** Without prices nothing can be worked out. */
  hasElerPrice?: boolean
  /** Of a month or a year. */
  records?: ChartRecords
}

const site = { page: ['siteId'] }

export const getIncomeData = post<Income | null, Period>('/helvan/v1/overview/incomeInfo', site)
/** With the smart schedule (`intelligent`), and without it (`standard`). */
export const getForecastIncome = post<
  { records?: ChartRecords } | null,
  { dimension: number; year: number; month: number; week: number }
>('/helvan/v1/overview/forecastIncome', site)
export const getIncomeCal = post<{ records?: ChartRecords } | null, { dimension: number; year: number; month: number }>(
  '/helvan/v1/overview/getIncomeCal',
  site,
)
