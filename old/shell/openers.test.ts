import { afterEach, expect, test, vi } from 'vitest'
import { goRemoteSetting } from './openers.ts'

afterEach(() => vi.unstubAllGlobals())

test.each([
  ['that the settings name', 'http://127.0.0.1/app/', 'http://127.0.0.1/app/remoteSetting/#/inverter?'],
  ['that nobody trusts', 'https://elsewhere.example', 'http://127.0.0.1/remoteSetting/#/inverter?'],
])('settings open from an address %s, or beside this front end', async (_, remoteUrl, start) => {
  const postMessage = vi.fn()
  vi.stubGlobal('nativeJSObject', { postMessage })
  localStorage.setItem('remoteUrl', remoteUrl)
  await goRemoteSetting('/inverter')
  const { event, data } = JSON.parse(postMessage.mock.lastCall![0])
  expect([event, data.targetUrl.slice(0, start.length)]).toEqual(['openUrl', start])
})
