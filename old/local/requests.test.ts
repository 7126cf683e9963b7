import { afterEach, expect, test, vi } from 'vitest'
import { askSelfCheck, readLive } from './requests.ts'

afterEach(() => {
  vi.unstubAllGlobals()
  sessionStorage.clear()
})

test.each([
  ['H1', 'H1', true],
  ['', 'H2', true],
  ['H1', 'H2', false],
])('for the device %j the figures of %j count: %s', async (metSn, SN, counts) => {
  sessionStorage.setItem('metSn', metSn)
  vi.stubGlobal('fetch', async () => Response.json({ SN }))
  const read = readLive()
  await (counts ? expect(read).resolves.toEqual({ SN }) : expect(read).rejects.toThrow('No answer'))
})

test('what comes after its page was left is not there for anybody to keep', async () => {
  const visit = new AbortController()
  vi.stubGlobal('fetch', async () => {
    visit.abort()
    return Response.json({ SN: 'H1' })
  })
  await expect(readLive({ signal: visit.signal })).rejects.toMatchObject({ name: 'AbortError' })
})

test('an answer that says nothing of a check does not end it', async () => {
  vi.stubGlobal('fetch', async () => Response.json({ code: 200 }))
  expect(await askSelfCheck('result', 0)).toBeUndefined()
})
