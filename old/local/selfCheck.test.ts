import { expect, test } from 'vitest'
import { emptyList, parseSelfCheckResult, type SelfCheckList } from './selfCheck.ts'

/** Head of ten bytes, a second section of one pair, then the records. */
const frame = (records: number[][], index = 2) =>
  new Uint8Array([10, 0, index, 1, 0, 0, 0, 0, 0, 6, 6, 0, 0, 1, 9, 9, 0, 0, 0, 0, ...records.flat()])

const after = (...frames: number[][][]) =>
  frames.reduce<SelfCheckList>((list, records) => parseSelfCheckResult(frame(records), list, 1), emptyList())
const first = (list: SelfCheckList) => list.options[0]!

test.each<[string, number[][][], number, number[]]>([
  ['a pass', [[[1, 1, 1, 0]]], 1, []],
  ['a failure without a number is the first one', [[[1, 0, 2, 7]]], 2, [1]],
  ['a later pass of another part leaves the failure', [[[1, 1, 2, 7]], [[1, 2, 1, 0]]], 2, [1]],
  [
    'failures of parts 1 and 3 outlive a pass of part 1 as part 3',
    [
      [
        [1, 1, 2, 7],
        [1, 3, 2, 8],
      ],
      [[1, 1, 1, 0]],
    ],
    2,
    [3],
  ],
  [
    'unknown items and results change nothing',
    [
      [
        [9, 1, 2, 7],
        [1, 1, 5, 0],
      ],
    ],
    0,
    [],
  ],
])('%s', (_, frames, returnCode, failed) => {
  const item = first(after(...frames))
  expect([item.returnCode, item.subItem.map(({ subCheckCode }) => subCheckCode)]).toEqual([returnCode, failed])
})

test('the head tells state and item, or leaves the item to the page', () => {
  expect(parseSelfCheckResult(frame([]), emptyList(), 5)).toMatchObject({ index: 2, state: 1, count: 6 })
  expect(parseSelfCheckResult(frame([], 0), emptyList(), 5).index).toBe(5)
})
