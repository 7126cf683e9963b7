/*
 * Follows values from a reply or a form to what is shown or sent. Labels, units, digits and
 * periods are tried one by one; the table test then joins units and words, as its rows scale with
 * `valueTrans` and are named in the language that is set. Those words are shared, so they are set
 * anew before each test.
 */
import { beforeEach, expect, test } from 'vitest'
import { setWords } from '../base/words.ts'
import { linesOf, type Values } from './displayTable.ts'
import { rulesOf, typed } from './form.ts'
import { formatByUS, valueTrans } from './format.ts'
import { getObjMap, named } from './names.ts'
import { periodOf, periodText, stepPeriod } from './period.ts'

beforeEach(() => setWords({ touStatus: { closingFailed: 'Not closed' }, unit: { kton: 'kt', soc: 'Charge' } }))

test('a value finds its label, in the language of now, or any other field of its row', () => {
  const states = getObjMap(named([4, 'touStatus.lacking'], [4, 'touStatus.closingFailed']))
  expect(states[4]).toBe('Not closed')
  setWords({ touStatus: { closingFailed: 'Nicht beendet' } })
  // The map isn't built again, so the label has to be looked up when it is read.
  expect(states[4]).toBe('Nicht beendet')
  expect(getObjMap([{ mode: 3, label: 'Feed in', color: 'yellow' }], 'color', 'mode')[3]).toBe('yellow')
})

test('values take the unit that suits their size', () => {
  expect(valueTrans(12345, 'W')).toEqual({ value: 12.35, unit: 'kW' })
  // A text is scaled too and comes out as a number; 4500 ℃ below stays, as its unit is on no
  // ladder.
  expect(valueTrans('-2300', 'unit.ton')).toEqual({ value: -2.3, unit: 'unit.kton' })
  expect(valueTrans(2_400_000, 'Ω')).toEqual({ value: 2.4, unit: 'MΩ' })
  expect(valueTrans(0, 'kWh')).toEqual({ value: 0, unit: 'kWh' })
  expect(valueTrans(4500, '℃')).toEqual({ value: 4500, unit: '℃' })
  expect(valueTrans(null, 'kWh')).toEqual({ value: null, unit: 'kWh' })
})

// The number -0.001 is rounded to '-0.00', then loses its sign and its closing zeros.
test('numbers are written with thousands apart, texts keep their decimals', () =>
  expect([12345.678, '55.0', '6.123456789012', -0.001, '--', null, 7].map((value) => formatByUS(value))).toEqual([
    '12\u202f345.68',
    '55.0',
    '6.123',
    '0',
    '--',
    '--',
    '7',
  ]))

// Dimension 1 moves by a day, 2 by a month and 3 by a year; undefined means that the step would
// leave the limits, 2000-01-01 to 2024-05-07.
test.each([
  ['2024-03-01', 1, -1, '2024-02-29'],
  ['2023-12-31', 1, 1, '2024-01-01'],
  ['2024-03-31', 2, -1, '2024-02'],
  ['2024-01-31', 2, -1, '2023-12'],
  ['2024-02-29', 3, -1, '2023'],
  ['2000-01-01', 1, -1, undefined],
  ['2024-05-07', 1, 1, undefined],
  ['2024-05-01', 2, 1, undefined],
] as const)('%s, dimension %i, moved by %i is %s', (date, dimension, by, expected) => {
  const next = stepPeriod(periodOf(date, dimension), by, '2000-01-01', '2024-05-07')
  expect(next && periodText(next)).toBe(expected)
})

test('a moved month or year leads to a day that exists and has been', () => {
  const day = (date: string, dimension: 2 | 3, by: 1 | -1) =>
    periodText({ ...stepPeriod(periodOf(date, dimension), by, '2000-01-01', '2024-05-07')!, dimension: 1 })
  expect(day('2024-03-31', 2, -1)).toBe('2024-02-29')
  // May 30 would lie behind the last day allowed, so May 7 is taken.
  expect(day('2024-04-30', 2, 1)).toBe('2024-05-07')
  expect(day('2024-02-29', 3, -1)).toBe('2023-02-28')
})

test('a value table shows what the reply has, in its form, and a dash for what it lacks', () => {
  const rows = [
    { name: 'unit.soc' },
    { key: 'soc', label: 'SOC', unit: '%' },
    { key: 'coal', label: 'Coal', unit: 'unit.ton', format: valueTrans },
    { key: 'state', label: 'State', format: (value: number) => ['off', 'on'][value]! },
    { key: 'lacking', label: 'Lacking', unit: 'V' },
    {
      key: 'earned',
      label: 'Earned',
      format: (value: number, _: string, { currency }: Values) => ({ value, unit: currency }),
    },
    { key: 'epsPower', label: 'Backup', when: ({ hasEps }: { hasEps?: boolean }) => hasEps },
  ]
  // 0 is a value and gets no dash, 2300 tons step up to 2.3 of the next unit, and the null
  // currency leaves the unit empty. Without `hasEps` the last row is dropped although its value is
  // sent.
  const lines = linesOf(rows, { soc: 0, coal: 2300, state: 1, earned: 9, currency: null, epsPower: 5 })
  expect(lines.map(({ name, value, unit }) => `${name}|${value}|${unit}`)).toEqual([
    'Charge||',
    'SOC|0|%',
    'Coal|2.3|kt',
    'State|on|',
    'Lacking|--|',
    'Earned|9|',
  ])
  expect(linesOf(rows, null).map(({ value }) => value)).toContain('--')
})

test('a form sends numbers as numbers, and lets no required field pass empty', () => {
  expect(['12.5', '0', '0.50', '', ' ', '1,5', 'abc', 7].map(typed)).toEqual([12.5, 0, 0.5, '', ' ', '1,5', 'abc', 7])
  const codes = ['0042', '12345678901234567']
  // '0042' has a leading zero, and the other has 17 digits, more than the 15 that may become a
  // number.
  expect(codes.map(typed)).toEqual(codes)
  const rules = [{ pattern: /x/, message: 'x' }]
  // Own rules replace the one that `required` would add.
  expect(rulesOf({ key: 'a', required: true, rules }, 'Enter')).toEqual(rules)
  expect(rulesOf({ key: 'a', required: true }, 'Enter')).toEqual([{ required: true, message: 'Enter' }])
  expect(rulesOf({ key: 'a' }, 'Enter')).toEqual([])
})
