import type { ECBasicOption } from 'echarts/types/dist/shared'
import { formatByUS } from '../format.ts'
import { labelOf, type Named } from '../names.ts'

// What charts have in common: their series, axes, marks, and what is read at a finger's place.

/** One curve, one colour of bars, or one part of a ring. */
export interface ChartSeries extends Named {
  /** Where it isn't drawn as the chart's others: a line over their bars. */
  type?: 'line' | 'bar'
  /** Its points stand under this key, and so does whether the user wants to see it. */
  keyName: string
  /** Series of one unit share an axis. */
  unit?: string
  /** Whether it is shown until the user chooses. */
  visible?: boolean
  selfColor?: string
  area?: boolean
  dashed?: boolean
  /** A value holds until the next one, as prices do. */
  step?: boolean
  /** A line across at its highest or lowest value. */
  mark?: 'max' | 'min'
  /** Bars of one stack stand on each other. */
  stacks?: string
  decimals?: number
  /** Drawn in a chart of its own, which lies below the others and moves with them. */
  below?: boolean
}

/** A line across the chart: up at a moment, or along at a value of a unit. */
export interface ChartMark extends Named {
  /** As the points have it. On a chart of one day the clock is enough. */
  at?: string
  value?: number
  unit?: string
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

export function base(shown: readonly Painted[], look: Look, { title, value }: Reading): ECBasicOption {
  return {
    useUTC: true,
    animation: false,
    textStyle: { fontFamily: look.font },
    grid: { left: 8, right: 8, top: 28, bottom: 4 },
    dataZoom: { type: 'inside', throttle: 200, preventDefaultMouseMove: false },
    // The kit can't draw without an axis, also when every curve is hidden.
    yAxis: axesOf(shown.length ? shown : [{ keyName: '' }]).map(({ unit, position, offset }, index) => ({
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

export const common = (series: Painted) => ({
  id: series.keyName,
  name: labelOf(series),
  yAxisId: axisId(series.unit),
  color: series.color,
})

export const xAxis = (look: Look) => ({
  axisLabel: { ...small, color: look.text, hideOverlap: true },
  axisLine: { lineStyle: { color: look.line } },
  axisTick: { show: false },
})

/** How a line is drawn; a single point of it would not be seen without a dot. */
export const lineOf = (series: Painted, points: number) => ({
  type: 'line',
  showSymbol: points === 1,
  symbol: 'circle',
  symbolSize: 6,
  lineStyle: { width: 2, type: series.dashed ? 'dashed' : 'solid' },
  ...(series.step && { step: 'end' }),
  ...(series.area && { areaStyle: { opacity: 0.15 } }),
  ...(series.mark && {
    markLine: {
      ...across,
      data: [{ type: series.mark }],
      label: labelled(({ value }) => formatByUS(value, series.decimals)),
    },
  }),
})

const across = { symbol: 'none', silent: true, animation: false, precision: 5 }
const labelled = (formatter: (mark: { value: number }) => string) => ({
  ...small,
  position: 'insideStartTop',
  formatter,
})

/** Marks hang on a line of their own, so that they stay when curves are hidden. A value makes room for itself. */
export const marksOf = (
  marks: readonly ChartMark[],
  shown: readonly Painted[],
  look: Look,
  place: (at: string) => unknown,
) =>
  marks
    .filter(({ unit }) => shown.some((series) => unit === undefined || series.unit === unit))
    .map((mark, index) => ({
      id: `mark ${index}`,
      type: 'line',
      yAxisId: axisId(mark.unit ?? shown[0]?.unit),
      showSymbol: false,
      data: mark.value === undefined ? [] : [[place(''), mark.value]],
      markLine: {
        ...across,
        lineStyle: { color: look.text, type: 'dashed' },
        label: {
          ...labelled(() => labelOf(mark)),
          ...(mark.at !== undefined && { position: 'end', rotate: 0 }),
          color: look.text,
        },
        data: [mark.at === undefined ? { yAxis: mark.value } : { xAxis: place(mark.at) }],
      },
    }))
