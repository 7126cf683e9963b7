import { expect, test } from 'vitest'
import { isSameMoment } from './forms.ts'

const spring = { month: 3, timeDirection: '0', week: 5, dayOfWeek: 7, time: '02:00', date: '03-28' }

test.each([
  [0, { timeDirection: '1' }, true],
  [0, { month: 10 }, false],
  [1, { month: 10 }, true],
  [1, { date: '10-31' }, false],
])('the clock changes twice at one moment: by date %i, %o', (byDate, change, same) =>
  expect(isSameMoment({ useDST: 1, byDate, start: spring, end: { ...spring, ...change } })).toBe(same),
)
