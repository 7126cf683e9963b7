import type { ChartRecords } from '../../../components/charts/points.ts'
import type { Values } from '../../../components/displayTable.ts'
import { dateText } from '../../../components/period.ts'
import { monthOptions } from '../../components/tables.ts'
import type { MonthReport } from './requests.ts'

/** "YYYY-MM" of the month before. */
export function monthBefore(month: string) {
  const [year, number] = month.split('-').map(Number)
  return dateText(new Date(year!, number! - 2, 1)).slice(0, 7)
}

export const monthName = (month: string) => monthOptions[Number(month.slice(5, 7)) - 1]!.name

/** Both months day by day, over the days of the longer list. */
export function daysOf(report: MonthReport, key: 'income' | 'load'): ChartRecords {
  const current = report.theMonthEnergyList ?? []
  const before = report.lastMonthEnergyList ?? []
  const days = current.length < before.length ? before : current
  const points = (list: typeof current) =>
    days.map(({ day }, index) => ({ xais: String(day), yais: list[index]?.[key] ?? null }))
  return days.length ? { before: points(before), current: points(current) } : {}
}

/** Reports go back to when the site was made, and no further than a year. */
export function firstMonth(created = '', now = new Date()) {
  const yearAgo = dateText(new Date(now.getFullYear() - 1, now.getMonth(), now.getDate()))
  return created > yearAgo ? created.slice(0, 10) : yearAgo
}

const grades = [
  'basicallyFlat',
  'basicallyFlat',
  'slightFluctuations',
  'significantChanges',
  'significantChangesHaveOccurred',
  'significantChangesHaveOccurred',
]

/** How consumption has changed, in words. */
export const changeOf = ({ loadDiff = 0, loadAnalysisFlag = 0 }: NonNullable<MonthReport['energyAnalysis']>) => ({
  num: Math.abs(loadDiff),
  change: loadAnalysisFlag > 0 ? 'Tolmar.increase' : 'Tolmar.reduce',
  status: `Tolmar.${grades[Math.min(5, Math.abs(loadAnalysisFlag))]}`,
})

/** A month's figures beside those of the month before. */
export interface MonthPair {
  month: string
  values?: Values
}
