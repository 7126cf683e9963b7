/*
 * Lays out the six schedule entries of a second-generation box, with the words that `boxPeriods`
 * places in its registers.
 */
import { choice, list, marks, section, time } from '../../device/rows.ts'
import { boxPeriods, from, until } from './control.ts'

/**
 * The names match the masks of a fresh entry: 0xfff sets twelve bits, 0x7f seven.
 */
const months = 'Jan Feb Mar Apr May Jun Jul Aug Sep Oct Nov Dec'.split(' ')
const days = 'Mon Tue Wed Thu Fri Sat Sun'.split(' ')

export default [
  section('AdapterBox.Schedule', [
    list({
      ...boxPeriods,
      rows: [
        choice('AdapterBox.Activation', 0, { Off: 0, ON: 1 }),
        marks('AdapterBox.Repeated_month', 1, months),
        marks('AdapterBox.Repeated_week', 2, days),
        time('StartTime', from),
        time('EndTime', until),
      ],
      fresh: [1, 0xfff, 0x7f, 8 * 256, 18 * 256],
      // The hour is in the high byte, so plain numbers compare as times: 8:00 is 2048, 18:00 is
      // 4608. Equal times and periods across midnight are refused.
      wrong: (at) => (at(3)! < at(4)! ? undefined : 'AdapterBox.timeTips'),
    }),
  ]),
]
