/*
 * Checks which daily periods overlap, with each period written as short text and turned into the
 * form that pages hold.
 */
import { expect, test } from 'vitest'
import { TimePeriodDeduplication, TimePeriodDeduplicationEdit, type TimePeriod } from './periods.ts'

const NAMES = ['Mo', 'Tu', 'We', 'Th', 'Fr', 'Sa', 'Su', 'once']
/**
 * "Su 22:00-02:00" splits into days, start and end. "Mo" alone leaves both times empty, for when
 * just the flags matter.
 */
const period = (text: string): TimePeriod => {
  const [days = '', starttime = '', endtime = ''] = text.split(/[ -]/)
  return { starttime, endtime, Repetition: NAMES.map((name) => (days.includes(name) ? '1' : 0)) }
}

// Sunday's 22:00-02:00 runs into Monday, so it meets Monday 01:00 but not Sunday 01:00.
test.each([
  ['Su 22:00-02:00', 'Mo 01:00-03:00', true],
  ['Su 22:00-02:00', 'Su 01:00-03:00', false],
  ['Mo 08:00-10:00', 'Mo 10:00-12:00', false],
  ['Mo 00:00-00:00', 'Mo 23:30-24:00', true],
  ['once 08:00-10:00', 'MoTuWeThFrSaSu 08:00-10:00', false],
  ['once 22:00-02:00', 'once 01:00-03:00', true],
])('%s and %s overlap: %s', (one, other, overlap) => {
  const { starttime, endtime, Repetition } = period(other)
  expect(TimePeriodDeduplication([period(one)], starttime, endtime, Repetition)).toBe(overlap)
})

test('a changed period does not stand in its own way', () => {
  const list = ['Mo 08:00-10:00', 'Mo 12:00-14:00', 'Mo 16:00-18:00'].map(period)
  // Index 2 is 16:00-18:00, so 17:00-19:00 is free, while 13:00-17:00 still meets 12:00-14:00.
  sessionStorage.setItem('Editindex', '2')
  const changedTo = (start: string, end: string) =>
    TimePeriodDeduplicationEdit(list, start, end, period('Mo').Repetition)
  expect(changedTo('17:00', '19:00')).toBe(false)
  expect(changedTo('13:00', '17:00')).toBe(true)
})
