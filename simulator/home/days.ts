/**
 * A day is counted since 1970 by the local calendar. Its hours run from 0 to 24 also when the clocks change,
 * so that nothing that is counted ever runs backwards.
 */
const msPerDay = 86_400_000

export const dayOf = (time: Date) => Date.UTC(time.getFullYear(), time.getMonth(), time.getDate()) / msPerDay

export function hourOf(time: Date) {
  const start = new Date(time.getFullYear(), time.getMonth(), time.getDate()).getTime()
  const end = new Date(time.getFullYear(), time.getMonth(), time.getDate() + 1).getTime()
  return ((time.getTime() - start) / (end - start)) * 24
}

export const monthOf = (day: number) => new Date(day * msPerDay).getUTCMonth()
export const weekday = (day: number) => (day + 4) % 7 // 0 is Sunday

const two = (value: number) => String(value).padStart(2, '0')

export const dateText = (day: number) => new Date(day * msPerDay).toISOString().slice(0, 10)

export function timeText(day: number, hour: number) {
  const seconds = Math.round(hour * 3600)
  if (seconds >= 86_400) return timeText(day + 1, hour - 24)
  return `${dateText(day)} ${two(Math.floor(seconds / 3600))}:${two(Math.floor(seconds / 60) % 60)}:${two(seconds % 60)}`
}

export const momentText = (time: Date) => timeText(dayOf(time), hourOf(time))
