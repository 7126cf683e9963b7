/** A daily period of a schedule, as the pages and the charger hold it. */
export interface TimePeriod {
  starttime: string
  /** "24:00" is the end of the day; an end at or before the start runs past midnight. */
  endtime: string
  /** Monday to Sunday, then "only once" and "switched on". */
  Repetition: Flag[]
}
export type Flag = number | string

interface Span {
  day: number
  from: number
  to: number
}

const ONCE = 7
const DAY = 24 * 3600
const isSet = (flag?: Flag) => Number(flag) === 1

export function ConvertToSeconds(time: string) {
  const [hours = 0, minutes = 0] = time.split(':').map(Number)
  return hours * 3600 + minutes * 60
}

/** Periods that only touch do not overlap: 08:00-10:00 and 10:00-12:00 live side by side. */
export const isTimeOverlap = (start1: number, end1: number, start2: number, end2: number) =>
  start1 < end2 && start2 < end1

/** The parts of a period within single days. A period without weekdays has one nameless day. */
function spans(start: string, end: string, flags: Flag[]): Span[] {
  const from = ConvertToSeconds(start)
  const to = ConvertToSeconds(end)
  const once = isSet(flags[ONCE])
  const days = once ? [0] : [0, 1, 2, 3, 4, 5, 6].filter((day) => isSet(flags[day]))
  return days.flatMap((day) =>
    from < to
      ? [{ day, from, to }]
      : [
          { day, from, to: DAY },
          { day: once ? day : (day + 1) % 7, from: 0, to },
        ],
  )
}

/** Whether a new period overlaps one of the list. Periods that run once and weekly ones never meet. */
export function TimePeriodDeduplication(list: TimePeriod[], start: string, end: string, flags: Flag[]) {
  const added = spans(start, end, flags)
  return list
    .filter((period) => isSet(period.Repetition[ONCE]) === isSet(flags[ONCE]))
    .flatMap((period) => spans(period.starttime, period.endtime, period.Repetition))
    .some((old) => added.some((span) => span.day === old.day && isTimeOverlap(span.from, span.to, old.from, old.to)))
}

/** The same for a changed period, which is not compared with itself. */
export function TimePeriodDeduplicationEdit(list: TimePeriod[], start: string, end: string, flags: Flag[]) {
  const edited = sessionStorage.getItem('Editindex')
  const others = list.filter((_, index) => String(index) !== edited)
  return TimePeriodDeduplication(others, start, end, flags)
}
