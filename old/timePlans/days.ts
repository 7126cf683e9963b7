import { dateText } from '../../components/period.ts'
import type { Strategy } from '../shell/api.ts'
import { meets } from './modes.ts'

/** Days of the week, from Monday. */
export const weekdays = ['Mon', 'Tues', 'Wed', 'Thur', 'Fri', 'Sat', 'Sun']

const dateOf = (text: string) => new Date(`${text}T12:00`)
/** Monday is 1, Sunday is 7. */
export const weekdayOf = (date: string) => dateOf(date).getDay() || 7

/** A date in the user's language. */
export const dayText = (date: string) =>
  new Intl.DateTimeFormat(document.documentElement.lang || 'en', { dateStyle: 'long', calendar: 'gregory' }).format(
    dateOf(date),
  )

export const rangeText = (dates = '') => dates.replace(',', ' ~ ')

/** The rule of a plan for a day. */
export function ruleOn({ dates, ruleList }: Pick<Strategy, 'dates' | 'ruleList'>, date: string) {
  const [first = '', last = ''] = dates.split(',')
  if (date < first || date > last) return
  const isHoliday = ruleList.find(({ holiday }) => holiday.some((one) => one.date === date))
  return isHoliday ?? ruleList.find((rule) => rule.weekdays.includes(weekdayOf(date)))
}

/** The inverters of a plan that another one gives something to do at the same time, on any day. */
export function sharedWith(other: Strategy, plan: Strategy) {
  const shared = plan.snList.filter(({ sn }) => other.snList.some((one) => one.sn === sn))
  const [first = '', last = ''] = plan.dates.split(',')
  for (const day = dateOf(first); shared.length && dateText(day) <= last; day.setDate(day.getDate() + 1)) {
    const [mine, others] = [plan, other].map((one) => ruleOn(one, dateText(day))?.timePlan ?? [])
    if (mine!.some((entry) => meets(entry, others!))) return shared.map(({ sn }) => sn)
  }
  return []
}

/** The days of this year, as holidays are asked for. */
export function thisYear() {
  const year = new Date().getFullYear()
  return { current: 1, size: 1000, dates: `${year}-01-01,${year}-12-31` }
}
