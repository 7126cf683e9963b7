/*
 * Checks how numbers, units and coded values become text, including what is shown for empty,
 * unreadable or unknown input.
 */
import { expect, test } from 'vitest'
import { setWords } from '../../base/words.ts'
import { fixed, ifNull, meaning, units } from './format.ts'

// Values that round to zero lose their minus sign: -0.04 gives 0.0, and -0.4 W gives 0W.
test.each([
  [units(1500, 'W', 2), '1.50kW'],
  [units(999, 'W', 2), '999W'],
  [units(-1500, 'W', 1), '-1.5kW'],
  [units(12.34, 'kWh', 1), '12.3kWh'],
  [units(2000, 'MW', 1), '2000'],
  [units(5, '%'), '5'],
  [units('', 'W'), '-'],
  [fixed(1)(0), '0.0'],
  [fixed(1)(-0.04), '0.0'],
  [units(-0.4, 'W'), '0W'],
  [fixed(1)('none'), ''],
  [ifNull(0, ' A'), '0 A'],
])('%s is %s', (shown, wanted) => expect(shown).toBe(wanted))

test('a code that nobody knows has no meaning, and shows no message key', () => {
  setWords({ runMode: { 2: 'Normal' } })
  expect([2, '2', 99, undefined].map((code) => meaning('runMode', code))).toEqual(['Normal', 'Normal', '', ''])
})
