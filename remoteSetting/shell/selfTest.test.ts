import { expect, test } from 'vitest'
import { resultsOf } from './selfTest.ts'

const words = Array.from({ length: 91 }, () => 0)
for (let index = 0; index < 11; index++) words[80 + index] = index + 1

test('a line of the report holds the words of its block and phase', () => {
  expect(resultsOf(words, 0)[0]).toEqual({ name: 'a1', cells: [1, 3, 4, 2, 5], passed: true })
  expect(resultsOf(words, 2)[0]!.cells).toEqual([1, 9, 10, 2, 11])
})

test('only what was measured has passed', () => {
  const [first, second] = resultsOf(words, 0)
  expect([first!.passed, second!.passed]).toEqual([true, false])
  const neverRan = words.map((word, at) => (at >= 82 && at <= 84 ? 0 : word))
  expect(resultsOf(neverRan, 0)[0]!.passed).toBe(false)
  expect(resultsOf([], 0).some(({ passed }) => passed)).toBe(false)
})
