import type { Place } from '../../device/places.ts'
import type { Entries } from '../../device/rows.ts'

export const weekdays = 'Mon Tue Wed Thu Fri Sat Sun'.split(' ')

/** A time without charging has to end after it starts. */
export const withinDay =
  (start: Place, end: Place): NonNullable<Entries['wrong']> =>
  (at) =>
    start.read(at)! >= end.read(at)! ? 'Please_select_the_end_time' : undefined
