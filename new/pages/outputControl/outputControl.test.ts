/*
 * Checks which limits are sent to the device and in what order, how a month is laid out and
 * coloured, and that time zones keep their places.
 */
import { expect, test } from 'vitest'
import { cellsOf, toneOf } from './calendar.ts'
import { type Limits, sentOf } from './requests.ts'
import { timeZones } from './timeZones.ts'

const limits: Limits = {
  enable: 1,
  planGetMode: 0,
  OPUpperLimit: 80.5,
  OPChangePeriod: 5,
  OPMode: 1,
  OPServer: '',
  ID: '',
  planGetTime: '',
}
/**
 * The order of these members counts, because the test compares JSON texts, not objects.
 */
const always = { enable: 1, planGetMode: 0, OPUpperLimit: 80.5, OPChangePeriod: 5, OPMode: 1 }

// Empty texts are sent as 0 in plan mode 0 and left out in mode 1; a disabled limit sends `enable`
// alone. The long ID must stay text, since a number would lose its digits.
test.each<[Partial<Limits>, object]>([
  [{}, { ...always, OPServer: 0, ID: 0, planGetTime: 0 }],
  [
    { planGetMode: 1, OPServer: 3 },
    { ...always, planGetMode: 1 },
  ],
  [{ enable: 0 }, { enable: 0 }],
  [{ ID: '01234567890123456789012345' }, { ...always, OPServer: 0, ID: '01234567890123456789012345', planGetTime: 0 }],
])('%j sends only what counts', (changed, sent) => {
  // The device reads the members in their order.
  expect(JSON.stringify(sentOf({ ...limits, ...changed }))).toBe(JSON.stringify(sent))
})

// Months count from 1. October 2023 began on a Sunday, so (0 + 6) % 7 = 6 places stay empty; April
// 2024 began on a Monday, so (1 + 6) % 7 = 0.
test.each([
  [2024, 2, 29, 3],
  [2025, 2, 28, 5],
  [2023, 10, 31, 6],
  [2024, 4, 30, 0],
])('the month %i-%i has %i days after %i empty places', (year, month, days, blanks) => {
  expect(cellsOf(year, month)).toEqual({ days, blanks })
})

test('a day is coloured by its least output, a zone known by its place', () => {
  expect([0, 55, 100].map((value) => toneOf({ value, name: 0 }))).toEqual(['none', 'some', 'all'])
  expect(timeZones).toHaveLength(96)
  // The value equals the index, so a zone inserted further up would break this.
  expect(timeZones[80]).toEqual({ value: 80, label: '(UTC+09:00) Asia/Tokyo' })
})
