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

/** A week is seven bits, Sunday first. */
export const bitOf = (day: number) => 2 ** (7 - day)

const known: Record<number, string> = { 62: 'ePrice.weekday', 65: 'ePrice.weekend', 127: 'hcTou.everyDay' }

/** The days in words; `none` is said when there is none. */
export const weekText = (week: number, none = 'EVChange.pleaseSettimg') =>
  known[week]
    ? t(known[week])
    : weekdays
        .filter(({ value }) => week & bitOf(value))
        .map(labelOf)
        .join(',') || t(none)
