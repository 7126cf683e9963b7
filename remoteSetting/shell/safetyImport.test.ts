import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { importStandard, registersOf } from './safetyImport.ts'

test.each([
  [
    [
      ['uint8h', 3],
      ['uint8l', 5],
    ],
    773,
  ],
  [
    [
      ['uint8l', 5],
      ['uint8h', 3],
    ],
    773,
  ],
  [[['uint8h', 2]], 512],
  [[['uint8l', 2]], 2],
  [[['uint16', '230']], 230],
] as [[string, number | string][], number][])('%j in one register are %i', (entries, val) => {
  const standard = entries.map(([type, value]) => ({ reg: 32, type, value }))
  expect(registersOf([...standard, { reg: 40, type: 'uint16', value: 1 }])).toEqual([
    { reg: 32, val },
    { reg: 40, val: 1 },
  ])
})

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
  const outcome = importStandard()
  await vi.runAllTimersAsync()
  return [await outcome, asked]
}

test('an import is followed to its end, over some silence', async () => {
  expect(await importWith([0, 1, 1, 2])).toEqual(['done', 4])
  expect(await importWith([0, 'x', 'x', 1, 'x', 3])).toEqual(['failed', 6])
  expect(await importWith([0, 'x', 'x', 'x', 'x', 'x'])).toEqual(['failed', 6])
})
