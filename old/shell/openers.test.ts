/*
 * Checks the address that `goRemoteSetting` sends to the phone. A mock takes the place of the
 * native object, and its last message is parsed. Storage supplies the login data, so it is cleared
 * after each test.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { goRemoteSetting } from './openers.ts'

afterEach(() => {
  vi.unstubAllGlobals()
  localStorage.clear()
})

test.each([
  ['that the settings name', 'http://127.0.0.1/app/', 'http://127.0.0.1/app/remoteSetting/#/inverter?'],
  ['that nobody trusts', 'https://elsewhere.example', 'http://127.0.0.1/remoteSetting/#/inverter?'],
])('settings open from an address %s, or beside this front end', async (_, remoteUrl, start) => {
  const postMessage = vi.fn()
  vi.stubGlobal('nativeJSObject', { postMessage })
  localStorage.setItem('remoteUrl', remoteUrl)
  await goRemoteSetting('/inverter')
  const { event, data } = JSON.parse(postMessage.mock.lastCall![0])
  // Only the beginning is compared, as the session's query follows the question mark.
  expect([event, data.targetUrl.slice(0, start.length)]).toEqual(['openUrl', start])
})

test.each([
  [{ domain: '0' }, '0'],
  [{ domain: '1', userCenterDomain: 'https://centre.example' }, 'https://centre.example'],
])('settings ask the cloud of %j', async (stored, domain) => {
  const postMessage = vi.fn()
  vi.stubGlobal('nativeJSObject', { postMessage })
  // `remoteUrl` needs at least 10 characters, or the call reports an expired session instead.
  for (const [key, value] of Object.entries({ remoteUrl: 'http://127.0.0.1/', ...stored }))
    localStorage.setItem(key, value)
  await goRemoteSetting('/inverter', { sn: 'H1' })
  const { targetUrl } = JSON.parse(postMessage.mock.lastCall![0]).data
  expect(targetUrl).toContain(`&domain=${domain}&hasLogin=0`)
  // The caller's own parameters come after those of the session.
  expect(targetUrl).toMatch(/&websiteType=\d+&sn=H1$/)
})
