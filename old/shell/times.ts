import { twoDigits } from '../../base/digits.ts'
/** The day in half hours, its end included. */
export const halfHours = Array.from({ length: 49 }, (_, code) => `${twoDigits(code >> 1)}:${code % 2 ? '30' : '00'}`)

/** The starts before an end: an end at midnight is the end of the day. */
export const startsBefore = (end: string) => halfHours.slice(0, end === '00:00' ? -1 : halfHours.indexOf(end))
export const endsAfter = (start: string) => halfHours.slice(halfHours.indexOf(start) + 1)
