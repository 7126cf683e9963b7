import { bits, high, hourHigh, low } from '../../device/places.ts'
import { choice, list, marks, section, time } from '../../device/rows.ts'
import { inTurn, unset } from '../../device/slots.ts'
import { onOff } from './lists.ts'
import { weekdays, withinDay } from './restrictions.ts'

const [isOn, days, start, end] = [low(0), bits(1, 1, 7), hourHigh(2), hourHigh(3)]
/** Set in each entry: these chargers know no other kind. A time by itself could be taken for one to charge in. */
const isBan = high(0)

export default [
  section('', [
    list({
      words: inTurn(97, 4),
      count: 6,
      each: true,
      used: isBan.read,
      on: isOn,
      rows: [
        choice('RestrictKind', isBan, { ban_Charge: 1 }),
        choice('Activation', isOn, onOff),
        marks('Repeated_week', days, weekdays),
        time('StartTime', start),
        time('EndTime', end),
      ],
      says: { none: 'ChargesAnytime', remove: 'ChargesAgain' },
      fresh: [256, 0, unset, unset],
      wrong: withinDay(start, end),
    }),
  ]),
]
