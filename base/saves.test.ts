/*
 * Drives `keepOpenFor` and `leaveSaved` with promises that end after set times, and counts the
 * calls of `go`. The module keeps its set of saves from one step to the next, so the order of the
 * steps matters.
 */
import { afterAll, expect, test, vi } from 'vitest'
import { pause } from './poll.ts'

// Test files share their modules, so these are loaded again here, without toasts, which need a page.
vi.resetModules()
vi.doMock('./toast.ts', () => ({ busy: (work: unknown) => work }))
/**
 * Imported only after `doMock`, which isn't hoisted and affects later imports only.
 */
const { keepOpenFor, leaveSaved } = await import('./saves.ts')
;(await import('./words.ts')).setWords({ EVChange: { settingUp: 'Saving' } })
afterAll(() => {
  vi.doUnmock('./toast.ts')
  vi.resetModules()
})

test('the web view is left once each step of a save was taken, and after a failure at the next attempt', async () => {
  const go = vi.fn()
  const step = (isTaken: boolean) => pause(5).then(() => isTaken)
  const read = step(true)
  keepOpenFor(read)
  // The second step is registered as the first ends, within the `pause(0)` that `allTaken` grants.
  const written = read.then(() => {
    const write = step(true)
    keepOpenFor(write)
    return write
  })
  void leaveSaved(go)
  await written
  expect(go).not.toHaveBeenCalled()
  await expect.poll(() => go.mock.calls.length).toBe(1)

  keepOpenFor(step(false))
  await leaveSaved(go)
  expect(go).toHaveBeenCalledOnce()
  await leaveSaved(go)
  expect(go).toHaveBeenCalledTimes(2)

  // However many steps a save has.
  vi.useFakeTimers()
  // The limit covers all steps together: 15 seconds plus a step that never ends still leaves at
  // 20.
  const slow = pause(15_000)
  keepOpenFor(slow)
  void slow.then(() => keepOpenFor(new Promise(() => {})))
  void leaveSaved(go)
  await vi.advanceTimersByTimeAsync(20_000)
  vi.useRealTimers()
  expect(go).toHaveBeenCalledTimes(3)
})
