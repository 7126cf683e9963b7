import type { SchemaFormItem } from '../../../components/form.ts'
import { counted, named } from '../../../components/names.ts'
import { monthOptions, weekdayOptions } from '../../components/tables.ts'
import type { Change, DaylightTime } from './requests.ts'

const time: SchemaFormItem = { key: 'time', name: 'time', type: 'timePicker', required: true }

const byWeek: SchemaFormItem[] = [
  { key: 'month', name: 'station_information.month', type: 'picker', options: monthOptions, required: true },
  {
    key: 'timeDirection',
    name: 'daylightTime.timeDirection',
    type: 'radio',
    options: named(['0', 'daylightTime.positive'], ['1', 'daylightTime.negative']),
    required: true,
  },
  {
    key: 'week',
    name: 'daylightTime.week',
    type: 'picker',
    options: counted(...[1, 2, 3, 4, 5].map((week) => `daylightTime.week${week}`)),
    required: true,
  },
  { key: 'dayOfWeek', name: 'daylightTime.day', type: 'picker', options: weekdayOptions, required: true },
  time,
]
const byDate: SchemaFormItem[] = [
  { key: 'date', name: 'date', type: 'datePicker', form: 'MM-DD', required: true },
  time,
]

/** The fields for one change of the clock: a day of the week, or a date. */
export const columnsOf = ({ byDate: isDate }: DaylightTime) => (isDate ? byDate : byWeek)

/** Whether both changes are at the same time. The direction of the change doesn't count. */
export const isSameMoment = (times: DaylightTime) =>
  columnsOf(times)
    .map(({ key }) => key as keyof Change)
    .every((key) => key === 'timeDirection' || `${times.start[key]}` === `${times.end[key]}`)
