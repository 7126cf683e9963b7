/*
 * Sends a grid standard through `batchSettings` against a stubbed `fetch`, then checks the
 * requests, the toast and the store. The mock has to be registered before the dynamic imports that
 * depend on it.
 */
import { afterAll, expect, test, vi } from 'vitest'

// Test files share their modules, so they are loaded again here, without toasts, which need a page.
vi.resetModules()
vi.doMock('../../base/toast.ts', () => ({ toast: vi.fn(), busy: <T>(work: T) => work }))
const { toast } = await import('../../base/toast.ts')
const { setWords } = await import('../../base/words.ts')
const { batchSettings } = await import('./standards.ts')
/**
 * Imported after the reset too, so this is the same store that `standards.ts` writes to.
 */
const { appStore } = await import('./store.ts')
afterAll(() => {
  vi.doUnmock('../../base/toast.ts')
  vi.unstubAllGlobals()
  vi.resetModules()
})
setWords({ SetSuccess: 'Saved' })

test('a grid standard goes out in one write, and the store follows its import', async () => {
  Object.entries({ tokenId: 't', sn: 'H1', wifiSN: 'W1' }).forEach(([key, value]) => localStorage.setItem(key, value))
  vi.useFakeTimers()
  const posted: string[] = []
  const states = [0, 1, 2]
  vi.stubGlobal('fetch', async (address: string, { body }: { body: unknown }) => {
    posted.push(decodeURIComponent(String(body)))
    return Response.json(address.endsWith('Status') ? { code: states.shift(), taskId: 'T' } : { success: true })
  })
  const standard = [
    { reg: 40, type: 'uint8h', value: 3 },
    { reg: 40, type: 'uint8l', value: 7 },
  ]
  await batchSettings(standard, 'T', 5)
  // `batchSettings` doesn't wait for the import to end, so the timers must run out before the
  // checks.
  await vi.runAllTimersAsync()
  vi.useRealTimers()
  // The two halves of register 40 go out as one value: 3 * 256 + 7 = 775. The codes 0, 1 and 2
  // take three questions, and 2 ends them.
  expect(posted).toEqual([
    'optType=setReg&num=1&sn=W1&inverterSn=H1&deviceType=1&tokenId=t&taskId=T&safetyCode=5&Data=[{"reg":40,"val":775}]',
    ...Array(3).fill('tokenId=t&inverterSn=H1&taskId=T'),
  ])
  expect(toast).toHaveBeenCalledWith('Saved', 'success')
  expect(appStore.safteyArr).toEqual({ code: 2, taskId: 'T' })
})
