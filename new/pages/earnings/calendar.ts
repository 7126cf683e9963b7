import type { ChartPoint } from '../../../components/charts/points.ts'

/** The days of a month (1 to 12) in six weeks from Sunday on. Places outside of the month are empty. */
export function weeksOf(year: number, month: number) {
  const offset = new Date(year, month - 1, 1).getDay()
  const last = new Date(year, month, 0).getDate()
  const dayAt = (cell: number) => (cell > offset && cell <= offset + last ? cell - offset : undefined)
  return Array.from({ length: 6 }, (_, week) => Array.from({ length: 7 }, (_, day) => dayAt(week * 7 + day + 1)))
}

/** The week of the year, as forecasts count them. */
export const weekOf = (date: Date) =>
  Math.floor((date.getTime() - new Date(date.getFullYear(), 0, 1).getTime()) / (7 * 86_400_000)) + 1

/** Values by the number of their day or month, whether the cloud says "5" or "2026-05". */
export const byNumber = (points: readonly ChartPoint[]) =>
  new Map(points.map(({ xais, yais }) => [Number(/\d*$/.exec(String(xais))![0]), yais]))
