import type { ECBasicOption } from 'echarts/types/dist/shared'
import { base, type ChartMark, common, lineOf, type Look, marksOf, type Painted, xAxis } from './options.ts'
import { type Curves, timeOf, valueAt } from './points.ts'

const DAY = 86_400_000
const iso = (time: number) => new Date(time).toISOString()
const clock = (time: number, length = 5) => iso(time).slice(11, 11 + length)

interface More {
  /** How much of the end is in sight at first, in milliseconds. */
  latest?: number
  marks?: readonly ChartMark[]
}

/** Curves over time: a day by its clock, several days by their dates too. */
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
    // Curves are thinned out for drawing, each in its own way.
    value: ({ keyName, step }, [hit]) => valueAt(curves.of(keyName) ?? new Float64Array(), hit!.axisValue, step),
  })
  const { axisLabel, ...axis } = xAxis(look)
  /** What was last said holds until the day is over, unless a point at 24:00 says so already. */
  const midnight = end % DAY || days || end === first ? Math.floor(end / DAY + 1) * DAY : end
  const held = (pairs: Float64Array) => Float64Array.of(...pairs, midnight, pairs[pairs.length - 1]!)
  return {
    ...options,
    dataZoom: { ...(options.dataZoom as object), ...(latest && { startValue: end - latest, endValue: end }) },
    xAxis: {
      ...axis,
      type: 'time',
      // With more of them some would be left out for want of room, here and there.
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
