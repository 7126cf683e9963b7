/*
 * Checks which parameters a page sees after moving on from the address that the phone opened. The
 * address module reads `location.href` once while loading, so each test sets the location first
 * and imports the module afterwards.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'

const first = 'http://127.0.0.1/index.html?token=T&siteId=5&deviceType=3&sn=SN1&wifiSn=W1'
const open = (href: string) => vi.stubGlobal('location', { href })

// Without fresh modules, the address and password remembered by an earlier test would stay.
beforeEach(() => {
  vi.resetModules()
  open(`${first}#/inverter/detail`)
})
afterEach(() => {
  vi.unstubAllGlobals()
  // Others share these modules, and know another address.
  vi.resetModules()
})

const elsewhere = { siteId: '9', sn: 'SN8', wifiSn: 'W8' }

// Each row holds a title, the next page's query, what the page before was about, and the expected
// `sn`, `wifiSn`, `deviceType` and `siteId`. A missing value leaves its place empty: '   5' has
// only the site.
test.each([
  ['says nothing', {}, undefined, 'SN1 W1 3 5'],
  ['is about the same device', { deviceSn: 'SN1', from: '1' }, undefined, 'SN1 W1 3 5'],
  ['is about another device', { deviceSn: 'SN2' }, undefined, '   5'],
  ['is about another device on the same dongle', { sn: 'SN2', wifiSn: 'W1' }, undefined, 'SN2 W1  5'],
  ['is about another site', { siteId: '9' }, undefined, '   9'],
  ['says nothing after a page about another device', { from: '1' }, elsewhere, 'SN8 W8  9'],
  ['is about a further device of the other site', { sn: 'SN9' }, elsewhere, 'SN9   9'],
  ['comes back to the first device', { sn: 'SN1' }, elsewhere, 'SN1 W1 3 5'],
])('a page that %s', async (_, query, before, expected) => {
  const { getCurrentparam } = await import('./address.ts')
  const { mergeQuery } = await import('./guards.ts')
  expect(getCurrentparam('sn')).toBe('SN1')
  const to = { name: 'Page', path: '/page', query }
  const merged = mergeQuery(to, before)!
  // A query that is already complete must give undefined, so that merging comes to an end.
  expect(mergeQuery({ ...to, query: merged.query }, before)).toBeUndefined()
  // SN1 still stands before the route here, so this also proves that device parameters are read
  // from the route alone.
  open(`${first}#/page?${new URLSearchParams(merged.query as Record<string, string>)}`)
  expect(['sn', 'wifiSn', 'deviceType', 'siteId'].map(getCurrentparam).join(' ')).toBe(expected)
  expect(getCurrentparam('token')).toBe('T')
})

test("a device's password is not told to another one", async () => {
  open(`${first}&apiHost=http://one&pwd=secret#/local`)
  const { getCurrentparam } = await import('./address.ts')
  expect(getCurrentparam('pwd')).toBe('secret')
  // The later `apiHost` wins, so the current server is two while the password was kept for one:
  // the answer is empty.
  open(`${first}&apiHost=http://one#/local?apiHost=http://two`)
  expect(getCurrentparam('pwd')).toBe('')
})
