import { expect, test } from 'vitest'
import { verdict } from './feedIn.ts'

const map = (unit: string) => ({ feedPowerActive: { settingNum: 3, dataType: 'int32', accuracy: 1, unit } })

test.each([
  [{ feedPowerControl: 1, feedPowerActive: 5000 }, 'W', 5000, 'ecc_limitHeld'],
  [{ feedPowerControl: 1, feedPowerActive: 5000 }, 'W', 5001, 'ecc_limitBroken'],
  [{ feedPowerControl: 1, feedPowerActive: 5 }, 'kW', 4900, 'ecc_limitHeld'],
  [{ feedPowerControl: 1, feedPowerActive: 0 }, 'W', -300, 'ecc_limitHeld'],
  [{ feedPowerControl: 1, feedPowerMode: 1, feedPowerActive: 5000 }, 'W', 4900, 'ecc_totalHeld'],
  [{ feedPowerControl: 0, feedPowerActive: 5000 }, 'W', 9000, 'ecc_noLimit'],
  // What nobody knows holds no limit.
  [{ feedPowerControl: 1, feedPowerActive: 5000 }, 'W', undefined, undefined],
  [{ feedPowerControl: undefined, feedPowerActive: 5000 }, 'W', 10, undefined],
])('%j %s with %s W at the grid: %s', (values, unit, power, said) => {
  expect(verdict({ values, map: map(unit) }, power)).toBe(said)
})
