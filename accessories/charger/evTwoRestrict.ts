import { bits, high, hourHigh, low } from '../../device/places.ts'
import { choice, list, marks, section, time } from '../../device/rows.ts'
import { inTurn } from '../../device/slots.ts'
import { onOff } from './lists.ts'

const days = 'Mon Tue Wed Thu Fri Sat Sun'.split(' ')
const [isOn, start, end] = [low(0), hourHigh(2), hourHigh(3)]

export default [
  section('', [
    list({
      words: inTurn(97, 4),
      count: 6,
      each: true,
      used: high(0).read,
      on: isOn,
      rows: [
        choice('Activation', isOn, onOff),
        marks('Repeated_week', bits(1, 1, 7), days),
        time('StartTime', start),
        time('EndTime', end),
      ],
      says: { none: 'ChargesAnytime' },
      fresh: [256, 0, 0, 0],
      wrong: (at) => (start.read(at)! < end.read(at)! ? undefined : 'Please_select_the_end_time'),
    }),
  ]),
]
