import type { Place } from '../../device/places.ts'
import type { Entries } from '../../device/slots.ts'

export const weekdays = 'Mon Tue Wed Thu Fri Sat Sun'.split(' ')

/** A time without charging has to end after it starts, and needs at least one day. */
export const onDays =
  (days: Place, start: Place, end: Place): NonNullable<Entries['wrong']> =>
  (at) => {
    if (start.read(at)! >= end.read(at)!) return 'Please_select_the_end_time'
    return days.read(at) ? undefined : 'ChooseDays'
  }
