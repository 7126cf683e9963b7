/*
 * Lets build 100 meet a server that has version 200, with the browser's globals replaced by stubs
 * that note messages, reloads and removed workers.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'

const reload = vi.fn()
const sent: unknown[] = []
const unregister = vi.fn()
/**
 * Only the first scope is a prefix of the page's address, so the second worker must stay.
 */
const scopes = ['http://127.0.0.1/', 'http://127.0.0.1/old/remoteSetting/miniInvSet/']

beforeEach(() => {
  vi.useFakeTimers()
  // version.ts keeps the version it told last in a variable, so a test needs a fresh module.
  vi.resetModules()
  sessionStorage.clear()
  vi.stubGlobal('__BUILD__', 100)
  vi.stubGlobal('fetch', async () => Response.json({ version: 200 }))
  vi.stubGlobal('location', { href: 'http://127.0.0.1/', reload })
  vi.stubGlobal('nativeJSObject', { postMessage: (text: string) => sent.push(JSON.parse(text)) })
  vi.stubGlobal('navigator', {
    serviceWorker: {
      getRegistrations: async () => scopes.map((scope) => ({ scope, unregister: () => unregister(scope) })),
    },
  })
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

test('newer files on the server: the phone hears of them once, and an old worker’s page loads anew once', async () => {
  const { delPWA, versionCheck } = await import('./version.ts')
  versionCheck()
  versionCheck()
  await vi.runAllTimersAsync()
  expect(sent).toEqual([{ event: 'nativeRefresh', data: { oldVer: 100, newVer: 200 } }])
  // The stub still lists the worker in the second round, yet the page must not reload again.
  for (let start = 0; start < 2; start++) {
    await delPWA()
    await vi.runAllTimersAsync()
  }
  expect(reload).toHaveBeenCalledTimes(1)
  expect(new Set(unregister.mock.calls.flat())).toEqual(new Set(['http://127.0.0.1/']))
})
