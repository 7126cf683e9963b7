import { isTimeOverlap, meet, type Period } from '../../accessories/charger/periods.ts'
import { session } from '../../base/storage.ts'

/** A daily period of a schedule, as pages hold it: what it means stands beside the charger's tables. */
export interface TimePeriod {
  starttime: string
  /** "24:00" is the end of the day. */
  endtime: string
  /** Monday to Sunday, then "only once" and "switched on". */
  Repetition: Flag[]
}
export type Flag = number | string

const ONCE = 7
const isSet = (flag?: Flag) => Number(flag) === 1

export { isTimeOverlap }

export function ConvertToSeconds(time: string) {
  const [hours = 0, minutes = 0] = time.split(':').map(Number)
  return hours * 3600 + minutes * 60
}

const periodOf = (start: string, end: string, flags: Flag[]): Period => ({
  start: ConvertToSeconds(start) / 60,
  end: ConvertToSeconds(end) / 60,
  days: isSet(flags[ONCE]) ? undefined : [0, 1, 2, 3, 4, 5, 6].filter((day) => isSet(flags[day])),
})

/** Whether a new period overlaps one of the list. */
export function TimePeriodDeduplication(list: TimePeriod[], start: string, end: string, flags: Flag[]) {
  const added = periodOf(start, end, flags)
  return list.some(({ starttime, endtime, Repetition }) => meet(added, periodOf(starttime, endtime, Repetition)))
}

/** The same for a changed period, which is not compared with itself. */
export function TimePeriodDeduplicationEdit(list: TimePeriod[], start: string, end: string, flags: Flag[]) {
  const others = list.filter((_, index) => String(index) !== session('Editindex'))
  return TimePeriodDeduplication(others, start, end, flags)
}
