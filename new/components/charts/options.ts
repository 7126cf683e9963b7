import type { ECBasicOption } from 'echarts/types/dist/shared'
import { formatByUS } from '../format.ts'
import { labelOf, type Named } from '../names.ts'
import { type ChartPoint, type ChartRecords, type Curves, valueAt } from './points.ts'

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
  /** Drawn in a chart of its own, which lies below the others and moves with them. */
  below?: boolean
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
  font: string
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

/** Axes go by name, since those of hidden series leave gaps in their numbers. */
const axisId = (unit = '') => `in ${unit}`

interface Hit {
  seriesId: string
  value: unknown
  name: string
  axisValue: number
}

/** What is read at a finger's place: its title, and the value of each series. */
interface Reading {
  title(hit: Hit): string
  value(series: ChartSeries, hits: Hit[]): unknown
}

const small = { fontSize: 11 }

function base(shown: readonly Painted[], look: Look, { title, value }: Reading): ECBasicOption {
  return {
    useUTC: true,
    animation: false,
    textStyle: { fontFamily: look.font },
    grid: { left: 8, right: 8, top: 28, bottom: 4 },
    dataZoom: { type: 'inside', throttle: 200, preventDefaultMouseMove: false },
    yAxis: axesOf(shown).map(({ unit, position, offset }, index) => ({
      type: 'value',
      id: axisId(unit),
      name: unit,
      position,
      offset,
      nameTextStyle: { ...small, color: look.text, align: position === 'left' ? 'right' : 'left' },
      axisLabel: { ...small, color: look.text, formatter: (tick: number) => formatByUS(tick) },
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
      axisPointer: { lineStyle: { color: look.text } },
      formatter: (hits: Hit[]) =>
        hits[0]
          ? tooltipText(
              title(hits[0]),
              shown.map((series) => ({ series, value: value(series, hits) })),
            )
          : '',
    },
  }
}

const common = (series: Painted) => ({
  id: series.keyName,
  name: labelOf(series),
  yAxisId: axisId(series.unit),
  color: series.color,
})

const xAxis = (look: Look) => ({
  axisLabel: { ...small, color: look.text, hideOverlap: true },
  axisLine: { lineStyle: { color: look.line } },
  axisTick: { show: false },
})

const clock = (time: number, length = 5) => new Date(time).toISOString().slice(11, 11 + length)

/** Curves over time. `latest` is how much of the end is in sight at first, in milliseconds. */
export function lineOptions(shown: readonly Painted[], curves: Curves, look: Look, latest?: number): ECBasicOption {
  const end = Math.max(0, ...shown.map((series) => curves.of(series.keyName)?.slice(-2)[0] ?? 0))
  const options = base(shown, look, {
    title: ({ axisValue }) => clock(axisValue, axisValue % 60_000 ? 8 : 5),
    // Curves are thinned out for drawing, each in its own way.
    value: ({ keyName }, [hit]) => valueAt(curves.of(keyName) ?? new Float64Array(), hit!.axisValue),
  })
  const { axisLabel, ...axis } = xAxis(look)
  return {
    ...options,
    dataZoom: { ...(options.dataZoom as object), ...(latest && { startValue: end - latest, endValue: end }) },
    xAxis: {
      ...axis,
      type: 'time',
      // With more of them some would be left out for want of room, here and there.
      splitNumber: 3,
      axisLabel: { ...axisLabel, formatter: (time: number) => clock(time) },
    },
    series: shown.map((series) => ({
      ...common(series),
      type: 'line',
      data: curves.of(series.keyName),
      dimensions: ['time', 'value'],
      showSymbol: false,
      sampling: 'lttb',
      lineStyle: { width: 2, type: series.dashed ? 'dashed' : 'solid' },
      ...(series.area && { areaStyle: { opacity: 0.15 } }),
    })),
  }
}

const numberOf = (point?: ChartPoint) => (point?.yais == null || point.yais === '' ? null : Number(point.yais))

/** Bars side by side or on each other, above the texts of the first series. */
export function barOptions(shown: readonly Painted[], records: ChartRecords, look: Look): ECBasicOption {
  const labels = (records[shown[0]?.keyName ?? ''] ?? []).map((point) => point.xais.replace(' ', '\n'))
  const stack = (series: ChartSeries) => series.stacks ?? series.keyName
  const tops = new Map(shown.map((series) => [stack(series), series]))
  return {
    ...base(shown, look, {
      title: ({ name }) => name,
      value: ({ keyName }, hits) => hits.find(({ seriesId }) => seriesId === keyName)?.value,
    }),
    xAxis: { ...xAxis(look), type: 'category', data: labels },
    series: shown.map((series) => ({
      ...common(series),
      type: 'bar',
      stack: stack(series),
      barMaxWidth: 20,
      barGap: '15%',
      data: (records[series.keyName] ?? []).map((point) => {
        const value = numberOf(point)
        const end = tops.get(stack(series)) === series ? 4 : 0
        return { value, itemStyle: { borderRadius: (value ?? 0) > 0 ? [end, end, 0, 0] : [0, 0, end, end] } }
      }),
    })),
  }
}

/** Shares of a whole, one after the other around a ring; what is left of it stays empty. */
export function ringOptions(shown: readonly Painted[], records: ChartRecords, look: Look): ECBasicOption {
  const parts = shown
    .map(({ keyName, color }) => ({ value: numberOf(records[keyName]?.[0]) ?? 0, itemStyle: { color } }))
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
      data: [...parts, { value: rest, itemStyle: { color: look.line } }],
    },
  }
}
