/*
 * Checks `formatTemp` in both directions, with the unit taken from a stubbed page address.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { formatTemp } from './temperature.ts'

afterEach(() => vi.unstubAllGlobals())

test('temperatures come in the unit that the app was set to', () => {
  vi.stubGlobal('location', { href: 'http://127.0.0.1/?tempType=2' })
  // 25 × 9 / 5 + 32 becomes the text '77.0', while 77 is in °F already and stays a number.
  expect([formatTemp(25), formatTemp(77, 2), formatTemp('--')]).toEqual(['77.0', 77, '--'])
  vi.stubGlobal('location', { href: 'http://127.0.0.1/' })
  expect([formatTemp(25), formatTemp(77, 2)]).toEqual([25, '25.0'])
})
