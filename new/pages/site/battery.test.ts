/*
 * Checks the text for the time a battery has left, and the cleaning of figures that arrive as
 * texts.
 */
import { expect, test } from 'vitest'
import { inNumbers, timeLeftOf } from './battery.ts'

// A charge of 0 counts as unknown, so 30 hours become 30 / 24 = 1.25 days instead of "more than
// 24". While discharging, the charge is ignored: 99 % never reads as almost full.
test.each([
  [{ batteryStatus: 3, batterySoc: 99, expectFill: 30 }, 'hcSec.almostFull'],
  [{ batteryStatus: 3, batterySoc: 98, expectFill: 0.2 }, 'hcSec.almostFull'],
  [{ batteryStatus: 3, batterySoc: 50, expectFill: 30 }, 'hcSec.bigThan24'],
  [{ batteryStatus: 3, batterySoc: 0, expectFill: 30 }, '1.25 hcSec.unitDays'],
  [{ batteryStatus: 3, batterySoc: null, expectFill: 24 }, '24.00 hcSec.unitHour'],
  [{ batteryStatus: 2, batterySoc: 99, expectUse: 0.5 }, '30 hcSec.unitMin'],
  [{ batteryStatus: 2, batterySoc: 99, expectUse: 1 }, '60 hcSec.unitMin'],
  [{ batteryStatus: 2, batterySoc: 99, expectUse: 2 }, '2.00 hcSec.unitHour'],
  [{ batteryStatus: 2, batterySoc: 99, expectUse: 48 }, '2.00 hcSec.unitDays'],
  [{ batteryStatus: 2, batterySoc: 99 }, '-- '],
])('%o has time left: %s', (card, expected) => {
  const { value, unit } = timeLeftOf(card)
  // "Almost full" has no value, so that part is dropped. An empty unit stays, which explains the
  // space after "--".
  expect([value, unit].filter((part) => part !== undefined).join(' ')).toBe(expected)
})

// Null, "--" and missing fields are left out altogether, not set to zero.
test('numbers that come as texts count as numbers', () =>
  expect(inNumbers({ batteryStatus: '3', batterySoc: '48.5', surplusEnergy: null, expectFill: '--' } as never)).toEqual(
    {
      batteryStatus: 3,
      batterySoc: 48.5,
    },
  ))
