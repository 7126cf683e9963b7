import type { Place, Words } from '../../device/places.ts'
import type { Entries } from '../../device/rows.ts'
import { wordsOf } from '../../device/slots.ts'

/** A daily period, in minutes since midnight. */
export interface Period {
  start: number
  /** One that ends at or before its start goes on into the next day, Sunday's into Monday. */
  end: number
  /** From Monday, 0, to Sunday. One without a list runs once. */
  days?: number[]
}

const DAY = 24 * 60

/** Where one ends another may begin. */
const isTimeOverlap = (start1: number, end1: number, start2: number, end2: number) => start1 < end2 && start2 < end1

/** The parts of a period that lie within single days, by the minutes of the week. */
function partsOf({ start, end, days }: Period) {
  const round = days ? 7 * DAY : DAY
  return (days ?? [0]).flatMap((day) => {
    const [midnight, next] = [day * DAY, ((day + 1) * DAY) % round]
    if (start < end) return [[midnight + start, midnight + end] as const]
    return [[midnight + start, midnight + DAY] as const, [next, next + end] as const]
  })
}

/** Whether two periods have a time in common. Those that run once meet each other only. */
export const meet = (one: Period, other: Period) =>
  !one.days === !other.days &&
  partsOf(one).some((mine) => partsOf(other).some((theirs) => isTimeOverlap(...mine, ...theirs)))

/** A rule against charging periods that meet. */
export function apartInWeek(
  reason: string,
  start: Place,
  end: Place,
  days: Place,
  once: Place,
): NonNullable<Entries['wrong']> {
  const periodIn = (at: Words): Period => ({
    start: start.read(at)!,
    end: end.read(at)!,
    days: once.read(at) ? undefined : [0, 1, 2, 3, 4, 5, 6].filter((day) => (days.read(at)! >> day) & 1),
  })
  return (at, others) => (others.some((other) => meet(periodIn(at), periodIn(wordsOf(other)))) ? reason : undefined)
}
