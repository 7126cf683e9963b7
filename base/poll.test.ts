/*
 * Runs `poll` on fake timers, so that its waits pass at once and the questions can be counted
 * exactly.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { poll } from './poll.ts'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('asks at once, then at its pace, until answered or tired', async () => {
  let asked = 0
  const until = (wanted: number) => poll({ ask: async () => ++asked, done: (n) => n === wanted, tries: 4, every: 100 })
  const answered = until(3)
  await vi.advanceTimersByTimeAsync(200)
  expect(await answered).toBe(3)
  const tired = until(99)
  await vi.runAllTimersAsync()
  expect(await tired).toBeUndefined()
  // Three questions at 0, 100 and 200 ms gave 1 to 3; the four tries for 99 gave 4 to 7.
  expect(asked).toBe(7)
})

test('ends when its page is left', async () => {
  const page = new AbortController()
  const ask = vi.fn(async () => 0)
  // Attached before the abort, so that the rejection finds a handler.
  const left = expect(poll({ ask, done: () => false, signal: page.signal })).rejects.toThrow()
  await vi.advanceTimersByTimeAsync(1000)
  page.abort()
  await left
  await vi.runAllTimersAsync()
  expect(ask).toHaveBeenCalledTimes(2)
})
