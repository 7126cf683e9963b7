import { expect, test } from 'vitest'
import { cutText, fixed, ifNull, numFilter, powerAutoUnit, units, unitsSplit } from './format.ts'

test.each([
  [units(1500, 'W', 2), '1.50kW'],
  [units(999, 'W', 2), '999W'],
  [units(-1500, 'W', 1), '-1.5kW'],
  [units(12.34, 'kWh', 1), '12.3kWh'],
  [units(2000, 'MW', 1), '2000'],
  [units(5, '%'), '5'],
  [units('', 'W'), '-'],
  [unitsSplit(1500, 'W', 1, 1) + '|' + unitsSplit(1500, 'W', 1, 2), '1.5|kW'],
  [unitsSplit(undefined, 'W', 1, 2), 'W'],
  [numFilter(0, 1, 'V'), '0.0V'],
  [numFilter('', 1, 'V'), '-'],
  [numFilter('none', 1, 'V'), '-'],
  [fixed(1)(0), '0.0'],
  [fixed(1)('none'), ''],
  [ifNull(0, ' A'), '0 A'],
  [powerAutoUnit(2.5e6, 'W'), '2.50MW'],
  [powerAutoUnit(2.5e6, 'W', false, 2, 'data'), '2.50'],
  [powerAutoUnit(-2500, 'kw', true, 1), '2.5MW'],
  [powerAutoUnit(2.5e6, 'mw', false, 0), '2500000MW'],
  [powerAutoUnit('none', 'W'), ''],
  [cutText('123456789012'), '1234567890...'],
])('%s is %s', (shown, wanted) => expect(shown).toBe(wanted))
