import { twoDigits } from '../base/digits.ts'
/** The day (dimension 1), month (2) or year (3) of a statistic. Requests take these fields as they are. */
export interface Period {
  dimension: 1 | 2 | 3
  year: string
  month: string
  day: string
}

/** A local date as "YYYY-MM-DD". */
export const dateText = (date = new Date()) =>
  [date.getFullYear(), twoDigits(date.getMonth() + 1), twoDigits(date.getDate())].join('-')

/** A time as the phone writes it, with its date unless that is today. */
export const timeOrDate = (at: Date) =>
  at.toLocaleString([], {
    calendar: 'gregory',
    timeStyle: 'short',
    ...(dateText(at) !== dateText() && { dateStyle: 'short' }),
  })

export function periodOf(text: string, dimension: Period['dimension'] = 1): Period {
  const [year = '', month = '01', day = '01'] = text.split('-')
  return { dimension, year, month, day }
}

export const today = (dimension?: Period['dimension']) => periodOf(dateText(), dimension)

/** Only the fields that the period has, without a day for a month: some requests want it so. */
export const datePartsOf = ({ dimension, year, month, day }: Period) => ({
  year,
  ...(dimension < 3 && { month }),
  ...(dimension < 2 && { day }),
})

/** "2024-03-01", "2024-03" or "2024". */
export const periodText = ({ dimension, year, month, day }: Period) =>
  [year, month, day].slice(0, 4 - dimension).join('-')

/** The period before or after, on the same day if the month has it. Undefined outside of `first` and `last`. */
export function stepPeriod(period: Period, by: 1 | -1, first = '2000-01-01', last = dateText()): Period | undefined {
  const { dimension } = period
  const [year, month, day] = [Number(period.year), Number(period.month) - 1, Number(period.day)]
  const days = (date: Date) => new Date(date.getFullYear(), date.getMonth() + 1, 0).getDate()
  let date = new Date(year + (dimension === 3 ? by : 0), month + (dimension === 2 ? by : 0), 1)
  date.setDate(dimension === 1 ? day + by : Math.min(day, days(date)))
  const next = periodOf(dateText(date), dimension)
  const length = periodText(next).length
  if (periodText(next) < first.slice(0, length) || periodText(next) > last.slice(0, length)) return
  return periodOf([dateText(date), last].sort()[0]!, dimension)
}
