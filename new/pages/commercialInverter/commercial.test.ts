/*
 * Checks which sections a device type and firmware get, and that the two halves of the power
 * factor's register don't disturb each other.
 */
import { expect, test } from 'vitest'
import { type ValueRow } from '../../../device/rows.ts'
import { powerFactor } from './settings.ts'
import { templateOf } from './templates.ts'

test.each([
  [104, '3.00', 5],
  ['104', '3.10', 5],
  [104, '2.05', 4],
  [104, '2.04', 4],
  [104, '2.03', 3],
  [104, '10.00', 3],
  [104, '', 4],
  [105, '3.00', undefined],
])('a device of type %s with firmware %s has %s sections of basic settings', (type, firmware, count) => {
  // "10.00" gets the first template's 3 sections because texts are compared: it sorts before
  // "2.04". An empty firmware matches no entry and falls back to the second template's 4.
  expect(templateOf(type, firmware)?.base.length).toBe(count)
})

test('the power factor and its sign share a register, and neither changes the other', () => {
  const [size, sign] = powerFactor.rows.map((row) => (row as ValueRow).place)
  const holding = (word?: number) => () => word
  // A negative factor as the register holds it: -950 in 16 bits.
  const minus950 = holding(0x10000 - 950)
  expect([size!.read(minus950), sign!.read(minus950)]).toEqual([950, 1])
  expect(size!.write(900, minus950)).toEqual([{ reg: 38, val: -900 }])
  expect(sign!.write(0, minus950)).toEqual([{ reg: 38, val: 950 }])
  expect(sign!.write(1, holding(950))).toEqual([{ reg: 38, val: -950 }])
  expect(size!.write(900, holding())).toBeUndefined()
})
