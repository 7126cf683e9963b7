import type { ECBasicOption } from 'echarts/types/dist/shared'
import { formatByUS } from '../format.ts'
import { labelOf, type Named } from '../names.ts'
import type { ChartPoint, ChartRecords, Curves } from './points.ts'

/** One curve, one colour of bars, or one part of a ring. */
export interface ChartSeries extends Named {
  /** Its points stand under this key, and so does whether the user wants to see it. */
  keyName: string
  /** Series of one unit share an axis. */
  unit?: string
  /** Whether it is shown until the user chooses. */
  visible?: boolean
  selfColor?: string
  area?: boolean
  dashed?: boolean
  /** Bars of one stack stand on each other. */
  stacks?: string
  decimals?: number
}

export const chartSeriesColors = [
  '#FF8F00',
  '#FFC107',
  '#16A085',
  '#51CFA8',
  '#81C2FF',
  '#2F96E0',
  '#93CD70',
  '#2BA9C5',
  '#6289AB',
  '#4DD0D9',
]

/** The colours of the page, as a canvas needs them. */
export interface Look {
  text: string
  line: string
  card: string
}

/** A series with the colour that it has on this chart, whatever else is shown. */
export type Painted = ChartSeries & { color: string }

const markup: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' }
const escape = (text: string) => text.replace(/[&<>"']/g, (sign) => markup[sign]!)

/** What stands at a finger's place. Names come from servers and storage: they are text, never markup. */
export function tooltipText(title: string, lines: { series: Painted; value: unknown }[]) {
  const rows = lines.map(({ series, value }) => {
    const shown = typeof value === 'number' && Number.isFinite(value) ? formatByUS(value, series.decimals) : '--'
    const unit = shown === '--' ? '' : ` ${series.unit ?? ''}`
    const name = `<i style="background:${escape(series.color)}"></i>${escape(labelOf(series))}`
    return `<p><span>${name}</span><b>${shown}${escape(unit)}</b></p>`
  })
  return `${escape(title)}${rows.join('')}`
}

/** One axis for each unit in use; the first half stands on the left, the others on the right. */
export function axesOf(shown: readonly ChartSeries[]) {
  const units = [...new Set(shown.map((series) => series.unit ?? ''))]
  return units.map((unit, index) => {
    const right = index + 0.5 > units.length / 2
    return { unit, position: right ? 'right' : 'left', offset: 36 * (right ? units.length - index - 1 : index) }
  })
}

const small = { fontSize: 11, fontFamily: 'inherit' }

function base(shown: readonly Painted[], look: Look): ECBasicOption {
  const axes = axesOf(shown)
  return {
    useUTC: true,
    animation: false,
    textStyle: { fontFamily: 'system-ui, -apple-system, Roboto, sans-serif' },
    grid: { left: 8, right: 8, top: 28, bottom: 4 },
    yAxis: axes.map(({ unit, position, offset }, index) => ({
      type: 'value',
      name: unit,
      position,
      offset,
      nameTextStyle: { ...small, color: look.text, align: position === 'left' ? 'right' : 'left' },
      axisLabel: { ...small, color: look.text, formatter: (value: number) => formatByUS(value) },
      splitLine: { show: index === 0, lineStyle: { color: look.line } },
      alignTicks: index > 0 && unit !== '%',
      ...(unit === '%' && { max: 100, interval: 20 }),
    })),
    tooltip: {
      trigger: 'axis',
      confine: true,
      className: 'chart-tooltip',
      backgroundColor: look.card,
      borderColor: look.line,
      textStyle: { color: look.text, fontSize: 12 },
      axisPointer: { lineStyle: { color: look.text }, shadowStyle: { color: look.line, opacity: 0.5 } },
    },
  }
}

const axisOf = (series: ChartSeries, shown: readonly ChartSeries[]) =>
  axesOf(shown).findIndex(({ unit }) => unit === (series.unit ?? ''))

const two = (number: number) => String(number).padStart(2, '0')
const clock = (time: number) => `${two(new Date(time).getUTCHours())}:${two(new Date(time).getUTCMinutes())}`

/** Curves over time. `latest` is how much of the end is in sight at first, in milliseconds. */
export function lineOptions(shown: readonly Painted[], curves: Curves, look: Look, latest?: number): ECBasicOption {
  const end = Math.max(...shown.map((series) => curves.of(series.keyName)?.at(-2) ?? 0))
  return {
    ...base(shown, look),
    tooltip: {
      ...(base(shown, look).tooltip as object),
      formatter: (hits: { seriesIndex: number; value: number[]; axisValue: number }[]) =>
        tooltipText(
          new Date(hits[0]?.axisValue ?? 0).toISOString().slice(11, 19).replace(/:00$/, ''),
          hits.map((hit) => ({ series: shown[hit.seriesIndex]!, value: hit.value[1] })),
        ),
    },
    dataZoom: {
      type: 'inside',
      throttle: 200,
      preventDefaultMouseMove: false,
      ...(latest && { startValue: end - latest }),
    },
    xAxis: {
      type: 'time',
      axisLabel: { ...small, color: look.text, hideOverlap: true, formatter: clock },
      axisLine: { lineStyle: { color: look.line } },
      axisTick: { show: false },
    },
    series: shown.map((series) => ({
      type: 'line',
      id: series.keyName,
      name: labelOf(series),
      yAxisIndex: axisOf(series, shown),
      data: curves.of(series.keyName),
      dimensions: ['time', 'value'],
      showSymbol: false,
      sampling: 'lttb',
      lineStyle: { width: 2, type: series.dashed ? 'dashed' : 'solid' },
      color: series.color,
      ...(series.area && { areaStyle: { opacity: 0.15 } }),
    })),
  }
}

const number = (point?: ChartPoint) => (point?.yais == null || point.yais === '' ? null : Number(point.yais))

/** Bars side by side or on each other, by the texts of the first series. */
export function barOptions(shown: readonly Painted[], records: ChartRecords, look: Look): ECBasicOption {
  const labels = (records[shown[0]?.keyName ?? ''] ?? []).map((point) => point.xais)
  const tops = new Map(shown.map((series) => [series.stacks ?? series.keyName, series.keyName]))
  return {
    ...base(shown, look),
    tooltip: {
      ...(base(shown, look).tooltip as object),
      formatter: (hits: { seriesIndex: number; value: unknown; name: string }[]) =>
        tooltipText(
          hits[0]?.name ?? '',
          hits.map((hit) => ({ series: shown[hit.seriesIndex]!, value: hit.value })),
        ),
    },
    dataZoom: { type: 'inside', throttle: 200, preventDefaultMouseMove: false },
    xAxis: {
      type: 'category',
      data: labels,
      axisLabel: { ...small, color: look.text, hideOverlap: true },
      axisLine: { lineStyle: { color: look.line } },
      axisTick: { show: false },
    },
    series: shown.map((series) => ({
      type: 'bar',
      id: series.keyName,
      name: labelOf(series),
      yAxisIndex: axisOf(series, shown),
      stack: series.stacks ?? series.keyName,
      color: series.color,
      barMaxWidth: 20,
      barGap: '15%',
      data: (records[series.keyName] ?? []).map((point) => {
        const value = number(point)
        const end = tops.get(series.stacks ?? series.keyName) === series.keyName ? 4 : 0
        return { value, itemStyle: { borderRadius: (value ?? 0) > 0 ? [end, end, 0, 0] : [0, 0, end, end] } }
      }),
    })),
  }
}

/** Shares of a whole, one after the other around a ring; what is left of it stays empty. */
export function ringOptions(shown: readonly Painted[], records: ChartRecords, look: Look): ECBasicOption {
  const parts = shown
    .map((series) => ({ series, value: number(records[series.keyName]?.[0]) ?? 0 }))
    .filter(({ value }) => value > 0)
  const rest = Math.max(0, 1 - parts.reduce((sum, { value }) => sum + value, 0))
  return {
    animation: false,
    series: {
      type: 'pie',
      radius: ['72%', '92%'],
      silent: true,
      label: { show: false },
      itemStyle: { borderRadius: 6, borderColor: look.card, borderWidth: 2 },
      data: [
        ...parts.map(({ series, value }) => ({ value, itemStyle: { color: series.color } })),
        { value: rest, itemStyle: { color: look.line } },
      ],
    },
  }
}
