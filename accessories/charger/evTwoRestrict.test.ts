/*
 * Checks where the entries of the restrictions lie and how edited values are packed into their
 * words, using the real table with a writer that just collects.
 */
import { expect, test } from 'vitest'
import { together, type SlotsRow, type ValueRow, type Slot } from '../../device/rows.ts'
import { editSlot } from '../../device/slots.ts'
import table from './evTwoRestrict.ts'

const { slots } = table[0]!.rows[0] as SlotsRow

test('a time without charging stands in its four registers as the charger reads them', async () => {
  // Four registers per entry: the last one starts at 97 + 5 * 4 = 117.
  expect([0, 5].map((slot) => slots.words(slot))).toEqual([
    [97, 98, 99, 100],
    [117, 118, 119, 120],
  ])
  const taken: Slot[] = []
  const editor = editSlot({ ...slots, fresh: [] }, slots.fresh as Slot, [], async (slot) => (taken.push(slot), 'done'))
  await editor.read()
  const save = (...values: number[]) =>
    editor.save(
      together('', slots.rows),
      values.map((value, row): [ValueRow, number] => [slots.rows[row]!, value]),
    )
  const [mondayAndSunday, start, end] = [0b1000001, 7 * 60 + 30, 22 * 60 + 5]
  // The end lies before the start, so the save is refused and nothing reaches `taken`.
  expect(await save(1, 1, mondayAndSunday, end, start)).toEqual({ refused: 'Please_select_the_end_time' })
  expect(await save(1, 1, mondayAndSunday, start, end)).toBe('done')
  // 257 is the ban (256) plus on (1); 130 is the day mask 65 moved up one bit; 1822 is 7 * 256 +
  // 30 and 5637 is 22 * 256 + 5.
  expect(taken).toEqual([[257, 130, 1822, 5637]])
})
