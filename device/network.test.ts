/*
 * Checks which texts pass as an address, and that `setNetwork` shapes the same three addresses
 * differently for its two roads.
 */
import { expect, test, vi } from 'vitest'
import { isAddress, setNetwork } from './network.ts'

test.each([
  ['192.168.1.10', true],
  ['255.255.255.0', true],
  ['192.168.1', false],
  ['192.168.1.256', false],
  ['a.b.c.d', false],
])('%s is an address: %s', (text, is) => {
  expect(isAddress(text)).toBe(is)
})

test('the network goes out in other words on site than through the cloud', () => {
  const option = vi.fn()
  const network = { ip: '10.0.0.5', subnet: '255.0.0.0', gateway: '10.0.0.1' }
  // The mock records each call before `setNetwork` returns, so nothing is awaited. The cloud call
  // comes first, as in the expected list.
  void setNetwork({ option }, false, network)
  void setNetwork({ option }, true, network)
  expect(option.mock.calls).toEqual([
    ['setNet', { IP: ['10', '0', '0', '5'], GW: ['10', '0', '0', '1'], SU: ['255', '0', '0', '0'] }],
    ['setNet', { Data: '{IP:"10,0,0,5",GW:"10,0,0,1",SU:"255,0,0,0"}' }],
  ])
})
