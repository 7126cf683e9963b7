/*
 * Checks networkName against a fake cloud, with fake timers so that its pauses take no real time.
 * Each case sends the command, proves that nothing is asked during the first 999 ms, then lets the
 * polling run out and compares the result and the number of calls.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { Cloud } from '../../device/channels.ts'
import { networkName } from './networkName.ts'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/** A dongle that answers at this question, or never. */
function dongleThat(answersAt: number, val: number | null = 0) {
  let asked = 0
  const ask = vi.fn<NonNullable<Cloud['ask']>>(async (path) => {
    if (path.endsWith('commandByType')) return { success: true, result: { topic: 'T1' } }
    // Counts the questions only, since the command has returned above.
    const isThere = ++asked === answersAt
    return { success: true, result: isThere ? { ackCode: 0, tspModels: [{ val }] } : { ackCode: 1 } }
  })
  const cloud = { ask, post: ask, device: { tokenId: '', sn: 'WF1', inverterSn: 'YC1' } }
  return { ask, cloud }
}

test.each([
  ['read', 5, 0, false],
  ['read', 3, 7, true],
  ['read', 6, 1, undefined],
  ['read', 1, null, undefined],
  ['write', 1, 0, true],
] as const)('%s with an answer at question %i, which holds %s: %s', async (what, answersAt, val, expected) => {
  const { ask, cloud } = dongleThat(answersAt, val)
  const found = networkName(cloud, what, true)
  await vi.advanceTimersByTimeAsync(999)
  const command = { deviceSn: 'YC1', wifiSn: 'WF1', dataDomainType: 4, functionCode: what === 'read' ? 1 : 2 }
  expect(ask.mock.calls).toEqual([
    ['/helvan/v1/moduleReg/commandByType', { ...command, tspModels: [{ reg: 4, val: 1, strLen: 1 }] }],
  ])
  await vi.runAllTimersAsync()
  expect(await found).toBe(expected)
  // An answer due at question 6 comes too late: one command and five questions make 6 calls.
  expect(ask).toHaveBeenCalledTimes(1 + Math.min(answersAt, 5))
})
