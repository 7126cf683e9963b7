/**
 * Days are numbers since 1970, by the local calendar. Each has 24 hours, even when the clocks change, so that no
 * counter ever runs backwards.
 */
const msPerDay = 86_400_000

export const dayOf = (time: Date) => Date.UTC(time.getFullYear(), time.getMonth(), time.getDate()) / msPerDay

export function hourOf(time: Date) {
  const start = new Date(time.getFullYear(), time.getMonth(), time.getDate()).getTime()
  const end = new Date(time.getFullYear(), time.getMonth(), time.getDate() + 1).getTime()
  return ((time.getTime() - start) / (end - start)) * 24
}

/** The day as a number with decimals for the time. */
export const exactDay = (time: Date) => dayOf(time) + hourOf(time) / 24

/** "YYYY-MM-DD" */
export const readDay = (text: string) => Date.parse(text) / msPerDay

export const monthOf = (day: number) => new Date(day * msPerDay).getUTCMonth()
export const weekday = (day: number) => (day + 4) % 7 // 0 is Sunday
export const isWeekend = (day: number) => [0, 6].includes(weekday(day))

const two = (value: number) => String(value).padStart(2, '0')

export const dateText = (day: number) => new Date(day * msPerDay).toISOString().slice(0, 10)

/** "MM/DD", the form of dates in prices and schedules. */
export const dayOfYear = (day: number) => dateText(day).slice(5).replace('-', '/')

/** "HH:MM" as hours, and back. */
export const readClock = (text: string) => Number(text.slice(0, 2)) + Number(text.slice(3, 5)) / 60
export function clockText(hour: number) {
  const minutes = Math.round(hour * 60)
  return `${two(Math.floor(minutes / 60))}:${two(minutes % 60)}`
}

export function timeText(day: number, hour: number) {
  const seconds = Math.round(hour * 3600)
  if (seconds >= 86_400) return timeText(day + 1, hour - 24)
  return `${dateText(day)} ${two(Math.floor(seconds / 3600))}:${two(Math.floor(seconds / 60) % 60)}:${two(seconds % 60)}`
}

export const momentText = (time: Date) => timeText(dayOf(time), hourOf(time))
