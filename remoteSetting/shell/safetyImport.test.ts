import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { importStandard } from './safetyImport.ts'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

/** Runs an import whose state the cloud tells so, 'x' for no answer. */
async function importWith(states: (number | 'x')[]) {
  let asked = 0
  vi.stubGlobal('fetch', async (address: string) => {
    if (address.endsWith('/list')) return Response.json([{ reg: 32, type: 'uint16', value: 1 }])
    if (!address.endsWith('Status')) return Response.json({ success: true })
    const code = states[asked++]
    if (code === 'x') throw new TypeError('no network')
    return Response.json({ success: true, code })
  })
  const outcome = importStandard(7)
  await vi.runAllTimersAsync()
  return [await outcome, asked]
}

test('an import is followed to its end, over some silence', async () => {
  expect(await importWith([0, 1, 1, 2])).toEqual(['done', 4])
  expect(await importWith([0, 'x', 'x', 1, 'x', 3])).toEqual(['failed', 6])
  expect(await importWith([0, 'x', 'x', 'x', 'x', 'x'])).toEqual(['failed', 6])
})
