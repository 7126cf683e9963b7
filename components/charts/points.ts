import { shallowRef, triggerRef } from 'vue'

/** A point as the cloud sends it: "2024-05-01 12:30:00" and a value, or none. */
export interface ChartPoint {
  xais: string
  yais: number | string | null
}
export type ChartRecords = Record<string, ChartPoint[] | null>

/** A date, a time or both in milliseconds. They are read as UTC, so that every day has 24 hours. */
export function timeOf(text: string): number {
  const [, year = 1970, month = 1, day = 1] = /(\d{4})-(\d{1,2})(?:-(\d{1,2}))?/.exec(text) ?? []
  const [, hour = 0, minute = 0, second = 0] = /(\d{1,2}):(\d{2})(?::(\d{2}))?/.exec(text) ?? []
  return Date.UTC(+year, +month - 1, +day, +hour, +minute, +second)
}

/** Whether a text is a date or a time. Points with other texts are drawn as columns. */
export const isTime = (text = '') => /\d{4}-\d{1,2}-\d{1,2}|\d{1,2}:\d{2}/.test(text)

const valueOf = ({ yais }: ChartPoint) => (yais === null || yais === '' ? Number.NaN : Number(yais))

/** What was drawn or taken, whatever its sign. */
export const absolute = (records: ChartRecords | null): ChartRecords =>
  Object.fromEntries(
    Object.entries(records ?? {}).map(([key, points]) => [
      key,
      points && points.map((point) => ({ ...point, yais: point.yais && Math.abs(Number(point.yais)) })),
    ]),
  )

interface Curve {
  /** Times and values in turn, and free space for more. NaN is a gap in the curve. */
  pairs: Float64Array
  used: number
}

function add(curve: Curve, time: number, value: number) {
  if (curve.used === curve.pairs.length) {
    const roomier = new Float64Array(Math.max(256, curve.used * 2))
    roomier.set(curve.pairs)
    curve.pairs = roomier
  }
  curve.pairs[curve.used++] = time
  curve.pairs[curve.used++] = value
}

/** Curves of a day have the same times: `times` remembers them, as reading them is slow. */
function curveOf(points: ChartPoint[], times: Map<string, number>): Curve {
  const curve = { pairs: new Float64Array(points.length * 2), used: 0 }
  for (const point of points) {
    const time = times.get(point.xais) ?? timeOf(point.xais)
    times.set(point.xais, time)
    add(curve, time, valueOf(point))
  }
  return curve
}

export interface Curves {
  /** Times and values in turn. */
  of(keyName: string): Float64Array | undefined
  /** Adds the first point of each list. A curve without one gets a gap. */
  push(records: ChartRecords): void
  replace(records: ChartRecords): void
}

const NEAR = 15 * 60_000

/** The value of the nearest point, at most 15 minutes away. With `holds` it is that of the last point before. */
export function valueAt(pairs: Float64Array, time: number, holds = false): number | undefined {
  let low = 0
  let high = pairs.length / 2 - 1
  while (low < high) {
    const middle = (low + high) >> 1
    if (pairs[middle * 2]! < time) low = middle + 1
    else high = middle
  }
  if (holds) return pairs[(pairs[low * 2]! > time ? low - 1 : low) * 2 + 1]
  const away = (point: number) => Math.abs((pairs[point * 2] ?? Infinity) - time)
  const next = away(low - 1) < away(low) ? low - 1 : low
  return away(next) <= NEAR ? pairs[next * 2 + 1] : undefined
}

/** The curves of a chart. New points are added to them without reading a whole day of points again. */
export function useCurves(records: ChartRecords = {}): Curves {
  function build(from: ChartRecords) {
    const times = new Map<string, number>()
    return new Map(Object.entries(from).map(([key, points]) => [key, curveOf(points ?? [], times)]))
  }
  const curves = shallowRef(build(records))
  return {
    of(keyName) {
      const curve = curves.value.get(keyName)
      return curve?.pairs.subarray(0, curve.used)
    },
    push(pushed) {
      const newest = Object.values(pushed).find((points) => points?.length)?.[0]
      if (!newest) return
      for (const [key, curve] of curves.value) {
        const point = pushed[key]?.[0]
        add(curve, timeOf((point ?? newest).xais), point ? valueOf(point) : Number.NaN)
      }
      triggerRef(curves)
    },
    replace: (from) => void (curves.value = build(from)),
  }
}
