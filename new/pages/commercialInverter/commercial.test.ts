import { expect, test } from 'vitest'
import { type ValueRow } from '../../../device/rows.ts'
import { powerFactor } from './settings.ts'
import { versionOf } from './templates.ts'

test.each([
  [104, '3.00', '3.00'],
  ['104', '3.10', '3.00'],
  [104, '2.05', '2.05'],
  [104, '2.04', '2.05'],
  [104, '2.03', '1.01'],
  [104, '10.00', '1.01'],
  [104, '', '2.05'],
  [105, '3.00', undefined],
])('a device of type %s with firmware %s has the settings of %s', (type, firmware, version) => {
  expect(versionOf(type, firmware)).toBe(version)
})

test('the power factor and its sign share a register, and neither changes the other', () => {
  const [size, sign] = powerFactor.rows.map((row) => (row as ValueRow).place)
  const holding = (word?: number) => () => word
  const minus950 = holding(0x10000 - 950)
  expect([size!.read(minus950), sign!.read(minus950)]).toEqual([950, 1])
  expect(size!.write(900, minus950)).toEqual([{ reg: 38, val: -900 }])
  expect(sign!.write(0, minus950)).toEqual([{ reg: 38, val: 950 }])
  expect(sign!.write(1, holding(950))).toEqual([{ reg: 38, val: -950 }])
  expect(size!.write(900, holding())).toBeUndefined()
})
