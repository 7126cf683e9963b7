import { afterEach, beforeEach, expect, test, vi } from 'vitest'

const first = 'http://127.0.0.1/index.html?token=T&siteId=5&deviceType=3&sn=SN1&wifiSn=W1'
const open = (href: string) => vi.stubGlobal('location', { href })

beforeEach(() => {
  vi.resetModules()
  open(`${first}#/inverter/detail`)
})
afterEach(() => {
  vi.unstubAllGlobals()
  // Others share these modules, and know another address.
  vi.resetModules()
})

test.each([
  ['says nothing', {}, 'SN1 W1 3 5'],
  ['is about the same device', { deviceSn: 'SN1', from: '1' }, 'SN1 W1 3 5'],
  ['is about another device', { deviceSn: 'SN2' }, '   5'],
  ['is about another device on the same dongle', { sn: 'SN2', wifiSn: 'W1' }, 'SN2 W1  5'],
  ['is about another site', { siteId: '9' }, '   9'],
])('a page that %s', async (_, query, expected) => {
  const { getCurrentparam } = await import('./address.ts')
  const { mergeQuery } = await import('./guards.ts')
  expect(getCurrentparam('sn')).toBe('SN1')
  const to = { name: 'Page', path: '/page', query }
  const merged = mergeQuery(to)!
  expect(mergeQuery({ ...to, query: merged.query })).toBeUndefined()
  open(`${first}#/page?${new URLSearchParams(merged.query as Record<string, string>)}`)
  expect(['sn', 'wifiSn', 'deviceType', 'siteId'].map(getCurrentparam).join(' ')).toBe(expected)
  expect(getCurrentparam('token')).toBe('T')
})
