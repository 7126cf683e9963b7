/*
 * Checks which curve belongs to an input and how temperatures are converted. drawn reads the unit
 * from localStorage, which is emptied after each test so that none inherits it.
 */
import { afterEach, expect, test } from 'vitest'
import { curveOf, drawn } from './history.ts'

afterEach(() => localStorage.clear())

test('each input has the curve of its own', () => {
  const curves = ['pv1Voltage', 'pv1Current', 'pv2Voltage'].map((value) => ({ code: value, value }))
  expect([1, 2, 3].map((input) => curveOf(curves, input)?.value)).toEqual(['pv1Voltage', 'pv2Voltage', undefined])
  expect(curveOf([{ code: 'Power', value: 'power' }], 2)).toBeUndefined()
})

test.each([
  ['1', '℃', 21.44],
  ['2', '℉', 70.592],
])('temperatures stand in the unit of the user (%s: %s)', (tempType, unit, value) => {
  localStorage.setItem('tempType', tempType)
  const points = [{ timeStringVal: '2024-05-01 13:45', temperature: 21.44 }, { timeStringVal: '2024-05-01 13:55' }]
  const { series, records } = drawn({ code: 'Inside', value: 'temperature', remark: '℃' }, points)
  expect(series[0]).toMatchObject({ unit, decimals: 1 })
  // 21.44 * 9 / 5 + 32 = 70.592. The point without a temperature becomes null, not 32.
  expect(records.temperature!.map(({ yais }) => yais)).toEqual([value, null])
})
