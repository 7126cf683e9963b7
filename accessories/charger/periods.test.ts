/*
 * Checks the rule against charging periods that meet, on pairs written as text and packed into
 * words as a charger holds them. The cases cover midnight, the turn of the week, periods that only
 * touch, and those that run once.
 */
import { expect, test } from 'vitest'
import { bits, hourHigh } from '../../device/places.ts'
import type { Slot } from '../../device/rows.ts'
import { wordsOf } from '../../device/slots.ts'
import { apartInWeek } from './periods.ts'

const wrong = apartInWeek('overlap', hourHigh(0), hourHigh(1), bits(2, 0, 7), bits(2, 7))
const days = ['Mo', 'Tu', 'We', 'Th', 'Fr', 'Sa', 'Su', 'once']

/** "MoTu 08:00-10:00" as the charger holds it. */
function period(text: string): Slot {
  // '08:00' becomes 256 * 8 = 2048, the hour in the high byte. 'MoTu' sets bits 0 and 1, which is
  // 3, and 'once' sets bit 7, which is 128.
  const [when = '', ...times] = text.split(/[ -]/)
  const marks = days.reduce((word, day, bit) => word | (when.includes(day) ? 1 << bit : 0), 0)
  return [...times.map((time) => 256 * Number(time.slice(0, 2)) + Number(time.slice(3))), marks]
}

test.each([
  ['Sa 22:00-02:00', 'Su 01:00-03:00', true],
  ['Su 22:00-02:00', 'Mo 01:00-03:00', true],
  ['Su 22:00-02:00', 'Su 01:00-03:00', false],
  ['Mo 08:00-10:00', 'Mo 10:00-12:00', false],
  ['Mo 08:00-10:00', 'Mo 09:30-12:00', true],
  ['Mo 08:00-10:00', 'TuWe 08:00-10:00', false],
  ['Mo 00:00-00:00', 'Mo 23:30-24:00', true],
  ['Mo 00:00-00:00', 'Tu 00:00-00:30', false],
  ['Mo 08:00-08:00', 'Tu 07:30-09:00', true],
  ['Mo 08:00-08:00', 'Mo 07:30-08:00', false],
  ['Mo 20:00-00:00', 'Tu 00:00-01:00', false],
  ['once 08:00-10:00', 'MoTuWeThFrSaSu 08:00-10:00', false],
  ['once 22:00-02:00', 'once 01:00-03:00', true],
])('%s and %s overlap: %s', (one, other, overlap) => {
  // Tried both ways round, since the answer must not depend on which period is being edited.
  for (const [a, b] of [
    [period(one), period(other)],
    [period(other), period(one)],
  ] as const)
    expect(wrong(wordsOf(a), [b])).toBe(overlap ? 'overlap' : undefined)
})
