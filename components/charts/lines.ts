import type { ECBasicOption } from 'echarts/types/dist/shared'
import { base, type ChartMark, common, lineOf, type Look, marksOf, type Painted, xAxis } from './options.ts'
import { type Curves, timeOf, valueAt } from './points.ts'

const DAY = 86_400_000
const iso = (time: number) => new Date(time).toISOString()
const clock = (time: number, length = 5) => iso(time).slice(11, 11 + length)

interface More {
  /** Shows only so many milliseconds before the end at first. */
  latest?: number
  marks?: readonly ChartMark[]
}

/** Curves over time. The axis shows times, and dates too if there are several days. */
export function lineOptions(
  shown: readonly Painted[],
  curves: Curves,
  look: Look,
  { latest, marks = [] }: More = {},
): ECBasicOption {
  const drawn = shown.map(({ keyName }) => curves.of(keyName)).filter((pairs) => pairs?.length) as Float64Array[]
  const first = Math.min(...drawn.map((pairs) => pairs[0]!))
  const end = Math.max(0, ...drawn.map((pairs) => pairs[pairs.length - 2]!))
  const days = end - first > DAY
  const options = base(shown, look, {
    title({ axisValue }) {
      const time = clock(axisValue, axisValue % 60_000 ? 8 : 5)
      if (!days) return time
      return [iso(axisValue).slice(0, 10), ...(axisValue % DAY ? [time] : [])].join(' ')
    },
    // Not from `hits`: the kit leaves points out when it draws, and different ones for each curve.
    value: ({ keyName, step }, [hit]) => valueAt(curves.of(keyName) ?? new Float64Array(), hit!.axisValue, step),
  })
  const { axisLabel, ...axis } = xAxis(look)
  /** The end of the day: the last value of a step curve is drawn up to there, unless it has a point at 24:00. */
  const midnight = end % DAY || days || end === first ? Math.floor(end / DAY + 1) * DAY : end
  const held = (pairs: Float64Array) => Float64Array.of(...pairs, midnight, pairs[pairs.length - 1]!)
  return {
    ...options,
    dataZoom: { ...(options.dataZoom as object), ...(latest && { startValue: end - latest, endValue: end }) },
    xAxis: {
      ...axis,
      type: 'time',
      // With more labels, some would not fit and be left out at irregular places.
      splitNumber: 3,
      axisLabel: {
        ...axisLabel,
        formatter: (time: number) => (days && time % DAY === 0 ? iso(time).slice(5, 10) : clock(time)),
      },
    },
    series: [
      ...shown.map((series) => {
        const pairs = curves.of(series.keyName) ?? new Float64Array()
        return {
          ...common(series),
          ...lineOf(series, pairs.length / 2),
          data: series.step && pairs.length ? held(pairs) : pairs,
          dimensions: ['time', 'value'],
          ...(!series.step && { sampling: 'lttb' }),
        }
      }),
      ...marksOf(marks, shown, look, (at) => {
        if (!at) return first
        return days ? timeOf(at) : first - (first % DAY) + (timeOf(at) % DAY)
      }),
    ],
  }
}
