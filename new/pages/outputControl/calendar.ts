import type { PlannedDay } from './requests.ts'

/** A month whose weeks begin on Monday: how many days it has, and how many places stay empty before the first. */
export const cellsOf = (year: number, month: number) => ({
  days: new Date(year, month, 0).getDate(),
  blanks: (new Date(year, month - 1, 1).getDay() + 6) % 7,
})

/** The colour of a day, by its lowest output: full, none, or something between. */
export function toneOf(day?: PlannedDay) {
  if (!day) return
  return day.value === 0 ? 'none' : day.value === 100 ? 'all' : 'some'
}
