/*
 * Lays out six restrictions of a home charger, each of which bans charging or limits its power
 * during a period on chosen days.
 */
import { register, timeOfDay } from '../../device/places.ts'
import { assumed, choice, is, list, marks, number, section, time } from '../../device/rows.ts'
import { inTurn, unset } from '../../device/slots.ts'
import { onOff } from './lists.ts'
import { weekdays, withinDay } from './restrictions.ts'

/**
 * These are positions within an entry of eight words. The entries follow each other from register
 * 300, so the last one takes 340 to 347.
 */
const [kind, isOn, days] = [0, register(1), register(2)]
/**
 * Each time takes two words of its own here, not one with the hour in its high byte.
 */
const [start, end] = [timeOfDay(4, 3), timeOfDay(6, 5)]

/**
 * A fresh entry is a ban that is on for all seven days with both times unset. Its power of 0 is
 * outside the range, but that row appears for kind 2 only.
 */
export default [
  section('', [
    assumed(
      list({
        words: inTurn(300, 8),
        count: 6,
        on: isOn,
        rows: [
          choice('RestrictKind', kind, { ban_Charge: 1, limit_Charge: 2 }),
          number('Power', 7, '1 ~ 22000 W', is(kind, 2)),
          choice('Activation', isOn, onOff),
          marks('Repeated_week', days, weekdays),
          time('StartTime', start),
          time('EndTime', end),
        ],
        says: { none: 'ChargesAnytime' },
        fresh: [1, 1, 0x7f, unset, unset, unset, unset, 0],
        wrong: withinDay(start, end),
      }),
    ),
  ]),
]
