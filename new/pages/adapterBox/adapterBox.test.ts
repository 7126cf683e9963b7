import { afterEach, expect, test, vi } from 'vitest'
import { request } from '../../shell/cloud.ts'
import { firstBox, loadRegisters, secondBox } from './roads.ts'

const about = { wifiSn: 'W1', deviceSn: '' }
const page = { signal: new AbortController().signal, param: () => '2' }

/** A box that answers at once, and what it was told. */
function box(content: number[] = []) {
  const told: unknown[] = []
  vi.spyOn(request, 'post').mockImplementation(async (path, body) => {
    if (path.endsWith('queryContent')) return { ackCode: 0, content } as never
    told.push(body)
    return { topic: 'T' } as never
  })
  return told
}
afterEach(() => vi.restoreAllMocks())

test('each block of a box has its address, and a load is changed by a command', async () => {
  const block = Array.from({ length: 45 }, (_, position) => 1000 + position)
  const told = box(block)
  const load = loadRegisters(() => 4)(page, about)
  const words = await load.read()
  expect([29, 31, 51, 52, 75, 100, 115, 37].map((reg) => words!.get(reg))).toEqual(
    [0, 2, 3, 4, 27, 28, 43, 44].map((position) => 1000 + position),
  )
  await load.write([
    { reg: 51, val: 4 },
    { reg: 29, val: 1 },
  ])
  const at = { wifiSn: 'W1', deviceSn: 'W1' }
  const command = Object.entries({ 17: 2, 18: 4, 19: 2, 29: 1, 51: 4 }).map(([reg, val]) => ({ reg: Number(reg), val }))
  expect(told).toEqual([
    { ...at, deviceId: '2', boxType: 2 },
    { ...at, deviceId: '2', boxType: 2, regData: command },
  ])

  told.length = 0
  expect((await firstBox(page, about).read())!.get(1)).toBe(1000)
  await secondBox(page, about).read()
  expect(told).toEqual([
    { ...at, boxType: 1 },
    { ...at, deviceId: 255, boxType: 2 },
  ])
})
