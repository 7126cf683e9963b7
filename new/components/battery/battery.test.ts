import { beforeAll, expect, test } from 'vitest'
import { setWords } from '../../../base/words.ts'
import english from '../../catalogs/en.json'
import { clusterFaults, faultsIn, systemFaults } from './faults.ts'
import { formatBatteryValue } from './values.ts'

beforeAll(() => setWords(english))

test('a place in the list of faults means another one for a cluster than for a system', () => {
  const bits = Array.from({ length: 45 }, (_, place) => Number([0, 2, 40, 44].includes(place)))
  expect(faultsIn(clusterFaults, bits)).toEqual([
    'Single-cell overvoltage level 4',
    'Single-cell undervoltage level 1',
    'Fuse status',
  ])
  expect(faultsIn(systemFaults, bits)).toEqual(['Single-cell overvoltage level 4', 'Single-cell undervoltage level 4'])
  expect(faultsIn(clusterFaults, ['1', true, 2])).toEqual([])
  expect(faultsIn(clusterFaults, undefined)).toEqual([])
  expect([clusterFaults.length, systemFaults.length]).toEqual([42, 37])
})

test.each([
  ['totalChgWh', 12_345, 'kWh', 12.35, 'kWh'],
  ['totalChgWh', 1_234_567_000, 'kWh', 1.23, 'GWh'],
  ['power', -4200, 'W', -4.2, 'kW'],
  ['packUCellMax', 3.2, 'V', '3.200', 'V'],
  ['soc', 95, '%', '95.0', '%'],
  ['curr', -0.01, 'A', '0.0', 'A'],
  ['packTempMax', 25, '°C', '25.0', '°C'],
  ['balancedDays', 3, 'unit.days', 3, 'unit.days'],
  ['curr', undefined, 'A', undefined, 'A'],
])('%s %s %s is written %s %s', (key, value, unit, shown, shownUnit) => {
  expect(formatBatteryValue(key, value, unit)).toEqual({ value: shown, unit: shownUnit })
})
