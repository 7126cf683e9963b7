import { high, low, moment, scaled } from '../../../device/places.ts'
import { clock, section } from '../../../device/rows.ts'

/** The clock in three registers, the year in the last one. It is set by a command of its own. */
export const clockSection = (last: number) =>
  section('Datetime', [clock('Datetime', moment(high(last), low(last), high(last - 1), low(last - 1), high(last - 2)))])

/** The clock in three registers that are written like any others. It is set to a full minute. */
export const writtenClock = (yearAndMonth: number, dayAndHour: number, minute: number) =>
  section('Datetime', [
    clock(
      'Datetime',
      moment(high(yearAndMonth), low(yearAndMonth), high(dayAndHour), low(dayAndHour), scaled(256, minute)),
      'inRegisters',
    ),
  ])
