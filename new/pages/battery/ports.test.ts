/*
 * Checks that portsOf groups only neighbours: port 1 appears twice because port 2 interrupts it. A
 * null list gives no groups.
 */
import { expect, test } from 'vitest'
import { portsOf } from './ports.ts'

test('units stand together as long as they follow each other on one port', () => {
  const units = [1, 1, 2, 1].map((port, index) => ({ port, bmuSn: `BMU${index}` }))
  const shown = portsOf(units).map(({ port, units }) => [port, ...units.map(({ bmuSn }) => bmuSn)].join(' '))
  expect(shown).toEqual(['1 BMU0 BMU1', '2 BMU2', '1 BMU3'])
  expect(portsOf(null)).toEqual([])
})
