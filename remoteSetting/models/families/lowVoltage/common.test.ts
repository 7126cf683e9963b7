/*
 * Checks that the two places on register 75 merge into one signed write and read back separately.
 */
import { expect, test } from 'vitest'
import { scaled, writeAll } from '../../../../device/places.ts'
import { excitation, thousandths } from './common.ts'

// Both cases start from the opposite sign, so a stale lean would show.
test.each([
  [-1, 0.95, 900, -950],
  [1, 1, -900, 1000],
])('a power factor that leans %s by %s goes out as one value', (way, value, held, val) => {
  const factor = scaled(1000, thousandths)
  // Registers hold unsigned words: -900 becomes 64636.
  const at = () => held & 0xffff
  expect(
    writeAll(
      [
        [excitation, way],
        [factor, value],
      ],
      at,
    ),
  ).toEqual([{ reg: 75, val }])
  expect([excitation.read(() => val & 0xffff), factor.read(() => val & 0xffff)]).toEqual([way, value])
})
