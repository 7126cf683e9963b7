import { expect, test } from 'vitest'
import { TimePeriodDeduplication, type TimePeriod } from './periods.ts'

const NAMES = ['Mo', 'Tu', 'We', 'Th', 'Fr', 'Sa', 'Su', 'once']
const flags = (days: string) => NAMES.map((name) => (days.includes(name) ? 1 : 0))
const period = (text: string): TimePeriod => {
  const [days = '', starttime = '', endtime = ''] = text.split(/[ -]/)
  return { starttime, endtime, Repetition: flags(days) }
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
  for (const [a, b] of [
    [period(one), period(other)],
    [period(other), period(one)],
  ] as const)
    expect(TimePeriodDeduplication([a], b.starttime, b.endtime, b.Repetition)).toBe(overlap)
})
