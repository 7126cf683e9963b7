import { t } from '../../../base/words.ts'
import { counted, labelOf } from '../../../components/names.ts'

export const weekdays = counted(
  'EVChange.sunday',
  'EVChange.monday',
  'EVChange.tuesday',
  'EVChange.wednesday',
  'EVChange.thursday',
  'EVChange.friday',
  'EVChange.saturday',
)

/** Sunday is the first of seven bits. */
const bit = (day: number) => 2 ** (7 - day)
export const daysOf = (mask: number) => weekdays.map(({ value }) => value).filter((day) => mask & bit(day))
export const maskOf = (days: number[]) => days.reduce((sum, day) => sum + bit(day), 0)

const known: Record<number, string> = { 62: 'ePrice.weekday', 65: 'ePrice.weekend', 127: 'hcTou.everyDay' }

/** The days in words; `none` is said when there is none. */
export const weekText = (mask: number, none = 'EVChange.pleaseSettimg') =>
  known[mask]
    ? t(known[mask])
    : weekdays
        .filter(({ value }) => daysOf(mask).includes(value))
        .map(labelOf)
        .join(',') || t(none)
