/*
 * Turns an income reply into what a chart needs: seriesOf describes the bars, and recordsOf
 * supplies their points. The two meet in the field names, so each `keyName` must match a key of
 * the records.
 */
import type { ChartSeries } from '../../../components/charts/options.ts'
import type { ChartRecords } from '../../../components/charts/points.ts'
import type { Income } from './requests.ts'

/**
 * An empty symbol falls back to the code, too.
 */
export const currencyOf = ({ currencySymbol, currencyCode }: Income) => currencySymbol || currencyCode || ''

/** With a heat pump, its savings are stacked on those of the panels. */
export function seriesOf(reply: Income): ChartSeries[] {
  // The flag may come as 1 or "1".
  const hasPump = Number(reply.pumpFlag) === 1
  const unit = currencyOf(reply)
  const saving = hasPump ? { stacks: 'saving' } : {}
  return [
    { keyName: 'income', name: 'hcSec.earningTotal', selfColor: '#FFC107', unit },
    {
      keyName: 'selfIncome',
      name: hasPump ? 'hcSec.solarIncome' : 'hcSec.saving',
      selfColor: '#16A085',
      unit,
      ...saving,
    },
    ...(hasPump
      ? [{ keyName: 'heatPumpIncome', name: 'hcSec.heatPumpIncome', selfColor: '#92D2F3', unit, ...saving }]
      : []),
    { keyName: 'feedIncome', name: 'hcSec.selling', selfColor: '#93CD70', unit },
  ]
}

/** A day has totals in place of records: they become one group of bars. */
export function recordsOf(reply: Income, dimension: number): ChartRecords {
  // Periods other than a day already come as records; without any, the chart gets an empty object.
  if (dimension !== 1) return reply.records ?? {}
  const xais = reply.dataTime ?? ''
  const { income, selfIncome, heatPumpIncome, feedIncome } = reply
  // An income of 12 becomes one point with `yais` 12 at the reply's `dataTime`. A total left out
  // gives null instead of points, while 0 is still a point.
  return Object.fromEntries(
    Object.entries({ income, selfIncome, heatPumpIncome, feedIncome }).map(([key, value]) => [
      key,
      value === undefined ? null : [{ xais, yais: value }],
    ]),
  )
}
