/*
 * Checks the helpers of the monthly report: stepping back a month, lining up two months, the
 * earliest month on offer, and the words for a change.
 */
import { expect, test } from 'vitest'
import { changeOf, daysOf, firstMonth, monthBefore, monthName } from './report.ts'

test('January is compared with the December before, over the days of the longer month', () => {
  expect(monthBefore('2025-01')).toBe('2024-12')
  expect(monthName('2024-12')).toBe('december')
  const days = (count: number) => Array.from({ length: count }, (_, n) => ({ day: n + 1, load: n }))
  // The current month has only 20 days here, so its points from 21 to 31 are filled with null to
  // match the 31 of the month before.
  const { before, current } = daysOf({ theMonthEnergyList: days(20), lastMonthEnergyList: days(31) }, 'load')
  expect([before!.length, current!.length, current!.at(-1)]).toEqual([31, 31, { xais: '31', yais: null }])
})

test('reports begin with the site, or a year ago', () => {
  // Month 8 is September, so a year earlier is 2025-09-15. The first site is younger than that and
  // keeps its own date without the time; the second is older and is held to the limit.
  const now = new Date(2026, 8, 15)
  expect(firstMonth('2026-06-20 10:00:00', now)).toBe('2026-06-20')
  expect(firstMonth('2024-06-20', now)).toBe('2025-09-15')
})

test.each([
  [-3, 'reduce', 'significantChanges'],
  [0, 'reduce', 'basicallyFlat'],
  [5, 'increase', 'significantChangesHaveOccurred'],
])('a change of grade %i has its words', (loadAnalysisFlag, change, status) => {
  // `loadDiff` stays at -12 throughout: the number loses its sign, and the direction comes from
  // the grade alone, where 0 counts as "reduce".
  expect(changeOf({ loadDiff: -12, loadAnalysisFlag })).toEqual({
    num: 12,
    change: `Tolmar.${change}`,
    status: `Tolmar.${status}`,
  })
})
