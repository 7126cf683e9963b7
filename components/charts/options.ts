import type { ECBasicOption } from 'echarts/types/dist/shared'
import { formatByUS } from '../format.ts'
import { labelOf, type Named } from '../names.ts'

// What all charts have in common: series, axes, marks and the tooltip.

/** A curve, the bars of one colour, or a part of a ring. */
export interface ChartSeries extends Named {
  /** Only if it differs from the type of the chart, such as a line over bars. */
  type?: 'line' | 'bar'
  /** The key of its points in the records, and of its switch. */
  keyName: string
  /** Series of one unit share an axis. */
  unit?: string
  /** False hides it until the user switches it on. */
  visible?: boolean
  selfColor?: string
  area?: boolean
  dashed?: boolean
  /** Each value is valid until the next one, as with prices. */
  step?: boolean
  /** Marks its highest or lowest value with a horizontal line. */
  mark?: 'max' | 'min'
  /** Bars of one stack stand on each other. */
  stacks?: string
  decimals?: number
  /** Drawn in a second chart below, which zooms with the first. */
  below?: boolean
}

/** A vertical line at a time, or a horizontal one at a value. */
export interface ChartMark extends Named {
  /** The time, as in the points. On a chart of one day, HH:mm is enough. */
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

/** The colours and the font of the page: a canvas can't read CSS variables. */
export interface Look {
  text: string
  line: string
  card: string
  font: string
}

/** A series with its colour, which stays the same when others are hidden. */
export type Painted = ChartSeries & { color: string }

const markup: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' }
const escape = (text: string) => text.replace(/[&<>"']/g, (sign) => markup[sign]!)

/** The HTML of the tooltip. Names come from servers and storage, so they are escaped. */
export function tooltipText(title: string, lines: { series: Painted; value: unknown }[]) {
  const rows = lines.map(({ series, value }) => {
    const shown = typeof value === 'number' && Number.isFinite(value) ? formatByUS(value, series.decimals) : '--'
    const unit = shown === '--' ? '' : ` ${series.unit ?? ''}`
    const name = `<i style="background:${escape(series.color)}"></i>${escape(labelOf(series))}`
    return `<p><span>${name}</span><b>${shown}${escape(unit)}</b></p>`
  })
  return `${escape(title)}${rows.join('')}`
}

/** One axis for each unit: the first half of them on the left, the others on the right. */
export function axesOf(shown: readonly ChartSeries[]) {
  const units = [...new Set(shown.map((series) => series.unit ?? ''))]
  return units.map((unit, index) => {
    const right = index + 0.5 > units.length / 2
    return { unit, position: right ? 'right' : 'left', offset: 36 * (right ? units.length - index - 1 : index) }
  })
}

/** Axes have ids, as their indices change when series are hidden. */
const axisId = (unit = '') => `in ${unit}`

interface Hit {
  seriesId: string
  value: unknown
  name: string
  axisValue: number
}

/** The contents of the tooltip: its title, and the value of each series. */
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
    // The kit needs an axis even when every curve is hidden.
    yAxis: axesOf(shown.length ? shown : [{ keyName: '' }]).map(({ unit, position, offset }, index) => ({
      type: 'value',
      id: axisId(unit),
      name: unit,
      position,
      offset,
      nameTextStyle: { ...small, color: look.text, align: position === 'left' ? 'right' : 'left' },
      // A text keeps a third decimal: between 0 and 0.02, two lines would be called 0.01.
      axisLabel: { ...small, color: look.text, formatter: (tick: number) => formatByUS(`${tick}`) },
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

/** The look of a line. A single point is drawn as a dot, as it would be invisible otherwise. */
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

/** Each mark is a series of its own, so that it stays when curves are hidden. Its value extends the axis if need be. */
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
