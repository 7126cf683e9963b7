/*
 * Checks how the entries of a grid standard become register values, and how the wait for an import
 * ends, with the cloud's answers played from a list.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { followImport, registersOf } from './standards.ts'

// Runs after a failed test too, so faked timers don't leak into the next one.
afterEach(() => void vi.useRealTimers())

// The high byte counts 256 times: 256 * 3 + 5 = 773, in whichever order the two bytes come.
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

// Five silent questions in a row end the wait as failed; fewer don't, if an answer follows.
test.each([
  ['done', [0, 1, 1, 2]],
  ['failed', [0, 'x', 'x', 1, 'x', 3]],
  ['failed', [0, 'x', 'x', 'x', 'x', 'x']],
])('an import is %s after the states %j, x for no answer', async (outcome, states) => {
  vi.useFakeTimers()
  const left = [...states]
  // Not awaited yet: the pauses between questions pass only when the faked timers are run below.
  const end = followImport(async () => {
    const code = left.shift()
    if (typeof code !== 'number') throw new TypeError('no network')
    return { code }
  })
  await vi.runAllTimersAsync()
  // An empty rest shows that the wait didn't end before the last state.
  expect([await end, left]).toEqual([outcome, []])
})
