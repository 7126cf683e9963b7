/*
 * Turns records into chart options for bars with lines over them, and for rings. Bars and lines
 * share their axes, tooltip and marks with the other charts through the helpers in options.ts, and
 * only add category labels, stacks and rounded ends. The ring needs none of that and uses just the
 * first point of each series.
 */
import type { ECBasicOption } from 'echarts/types/dist/shared'
import {
  base,
  type ChartMark,
  type ChartSeries,
  common,
  lineOf,
  type Look,
  marksOf,
  type Painted,
  xAxis,
} from './options.ts'
import type { ChartPoint, ChartRecords } from './points.ts'

/**
 * A missing value stays null and leaves a gap, where `Number(null)` would draw a 0.
 */
const numberOf = (point?: ChartPoint) => (point?.yais == null || point.yais === '' ? null : Number(point.yais))

/** Bars, side by side or stacked, and lines over them. The points of the first series give the labels. */
export function columnOptions(
  shown: readonly Painted[],
  records: ChartRecords,
  look: Look,
  { type: usual = 'bar', marks = [] }: { type?: 'line' | 'bar'; marks?: readonly ChartMark[] } = {},
): ECBasicOption {
  // Values are matched to these labels by position, so every series needs its points in the same
  // order as the first. The line break puts a time below its date.
  const labels = (records[shown[0]?.keyName ?? ''] ?? []).map((point) => point.xais?.replace(' ', '\n') ?? '')
  const isBar = ({ type = usual }: ChartSeries) => type === 'bar'
  const stack = (series: ChartSeries) => series.stacks ?? series.keyName
  // A later entry replaces an earlier one of the same key, which leaves the last bar series of
  // each stack: the one with the rounded end.
  const tops = new Map(shown.filter(isBar).map((series) => [stack(series), series]))
  const barOf = (series: Painted, value: number | null) => {
    const end = tops.get(stack(series)) === series ? 4 : 0
    return { value, itemStyle: { borderRadius: (value ?? 0) > 0 ? [end, end, 0, 0] : [0, 0, end, end] } }
  }
  return {
    ...base(shown, look, {
      title: ({ name }) => name,
      // `common` uses the key of a series as its id.
      value: ({ keyName }, hits) => hits.find(({ seriesId }) => seriesId === keyName)?.value,
    }),
    xAxis: { ...xAxis(look), type: 'category', data: labels },
    series: [
      ...shown.map((series) => {
        const values = (records[series.keyName] ?? []).map(numberOf)
        if (!isBar(series))
          return {
            ...common(series),
            ...lineOf(series, values.filter((value) => value !== null).length),
            data: values,
            z: 3,
          }
        return {
          ...common(series),
          type: 'bar',
          stack: stack(series),
          barMaxWidth: 20,
          barGap: '15%',
          data: values.map((value) => barOf(series, value)),
        }
      }),
      ...marksOf(marks, shown, look, (at) => (at ? at.replace(' ', '\n') : labels[0])),
    ],
  }
}

/** A ring of shares. They add up to 1 at most, and the rest stays grey. */
export function ringOptions(shown: readonly Painted[], records: ChartRecords, look: Look): ECBasicOption {
  const parts = shown
    .map(({ keyName, color }) => ({ value: numberOf(records[keyName]?.[0]) ?? 0, itemStyle: { color } }))
    .filter(({ value }) => value > 0)
  // Shares of 0.5 and 0.3 leave 0.2. A sum above 1 leaves 0, never a negative part.
  const rest = Math.max(0, 1 - parts.reduce((sum, { value }) => sum + value, 0))
  return {
    animation: false,
    series: {
      type: 'pie',
      radius: ['72%', '92%'],
      silent: true,
      label: { show: false },
      itemStyle: { borderRadius: 6, borderColor: look.card, borderWidth: 2 },
      data: [...parts, { value: rest, itemStyle: { color: look.line } }],
    },
  }
}
