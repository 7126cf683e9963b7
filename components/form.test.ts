/*
 * Tests how a number field filters what is typed, and what value a field holds once it is left, by
 * calling the functions directly without a form.
 */
import { expect, test } from 'vitest'
import { decimals, settled, type TextItem } from './form.ts'

test('a text that a field does not take leaves the one before', () => {
  const clean = decimals(5)!
  const typed = (text: string) => clean(text, '1.2')
  expect(['', '-', '-0', '12', '1.', '1.23456'].map(typed)).toEqual(['', '-', '-0', '12', '1.', '1.23456'])
  // All five give back '1.2': six decimals are one too many, and '-.' becomes '-0.' only right
  // after a lone '-'.
  expect(['1.234567', '.5', '-.', '1,5', '1e3'].map(typed)).toEqual(Array(5).fill('1.2'))
  // A point that is typed first begins a fraction.
  expect([clean('.', ''), clean('.', '1.2'), clean('-.', '-'), decimals(0)!('.', '')]).toEqual(['0.', '0.', '-0.', ''])
})

test('a field that is left holds a number within its limits, in its own form', () => {
  const price: TextItem = {
    key: 'price',
    type: 'number',
    clamp: [-999999999, 999999999],
    formatter: (text) => Number(text).toFixed(5),
  }
  const left = (value: unknown) => settled(price, value)
  expect([0.2, '12', 2e9, '-2000000000'].map(left)).toEqual([
    '0.20000',
    '12.00000',
    '999999999.00000',
    '-999999999.00000',
  ])
  // What says nothing is no zero.
  expect(['', '-', undefined].map(left)).toEqual(['', '', ''])
  const soc: TextItem = { key: 'soc', type: 'digit', clamp: [10, 100] }
  const entered = ['5', 50, '100', '101', '12.', '12.0', '050']
  // '050' loses its zero before `typed`, which would otherwise keep it as a code; '12.0' passes as
  // whole because its only decimal is a zero.
  expect(entered.map((value) => settled(soc, value))).toEqual([10, 50, 100, 100, 12, 12, 50])
  // Refused as they stand: the second could mean ten thousand.
  expect(['12.5', '10.000'].map((value) => settled(soc, value))).toEqual(['12.5', '10.000'])
  expect(settled({ key: 'power', type: 'digit', maxlength: 9 }, '007')).toBe(7)
  expect(settled({ key: 'name', formatter: (text) => text.toUpperCase() }, ' roof ')).toBe('ROOF')
  expect(['  ', ' roof ', undefined].map((value) => settled({ key: 'name' }, value))).toEqual(['', 'roof', undefined])
  // A blank can belong to a password, so it isn't trimmed.
  expect(settled({ key: 'code', type: 'password' }, ' secret ')).toBe(' secret ')
})
