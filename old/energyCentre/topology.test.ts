import { expect, test } from 'vitest'
import type { ChartNode } from '../shell/api.ts'
import { gatewayOpens, summaryOf, treeOf } from './topology.ts'

const node = (sn: string, chartType: number, psn = '', onlineStatus = 1, com?: ChartNode['com']): ChartNode => ({
  sn,
  chartType,
  psn,
  onlineStatus,
  com,
})
const centre = node('E', 0)
const numbers = (nodes: ChartNode[]) => nodes.map(({ sn }) => sn).join(' ')

test('devices stand by the number of their port, on one port those that can be reached first', () => {
  const away = node('away', 3, 'E', 0, '2')
  const others = [node('zero', 4, 'E', 1, 0), node('foreign', 4, 'F', 1, '1')]
  const wired = [node('ten', 4, 'E', 1, '10'), away, node('two', 2, 'E', 1, '2'), ...others]
  expect(numbers(treeOf([centre, ...wired]).devices)).toBe('zero two away ten')
})

test.each([
  ['the only one, also when it is away', [0], 'M0'],
  ['the first of several that can be reached', [0, 1, 1], 'M1'],
  ['none when all are away', [0, 0], ''],
])('of the modules, micro inverters show behind %s', (_, states, shown) => {
  const modules = states.map((online, n) => node(`P${n}`, 1, 'E', online, `${n}`))
  const micros = states.map((_online, n) => node(`M${n}`, 6, `P${n}`))
  expect(numbers(treeOf([centre, ...modules, ...micros]).micros)).toBe(shown)
})

test('the gateway opens where modules hang on it and no meter does', () => {
  const [module, meter] = [node('P', 1, 'E'), node('Z', 2, 'E')]
  expect([[], [module], [meter], [module, meter]].map((more) => gatewayOpens([centre, ...more]))).toEqual([
    false,
    true,
    false,
    false,
  ])
})

test('a device of which nothing is known is neither online nor offline', () => {
  const silent = { ...node('S', 4, 'E'), onlineStatus: null as unknown as number }
  const devices = [node('A', 4, 'E'), node('B', 4, 'E', 0), silent]
  const counted = { deviceNum: 3, onlineCount: 1, offlineCount: 1, unknownCount: 1 }
  expect(summaryOf([centre, ...devices])).toEqual(counted)
  const unheard = { deviceNum: 3, onlineCount: 0, offlineCount: 0, unknownCount: 3 }
  expect(summaryOf([node('E', 0, '', 0), ...devices])).toEqual(unheard)
})
