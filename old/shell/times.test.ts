/*
 * Checks the first and last choice on either side of a time, where midnight as an end means the
 * day's end.
 */
import { expect, test } from 'vitest'
import { endsAfter, startsBefore } from './times.ts'

test.each([
  [endsAfter('08:00'), '08:30', '24:00'],
  [endsAfter('23:30'), '24:00', '24:00'],
  [startsBefore('08:00'), '00:00', '07:30'],
  [startsBefore('24:00'), '00:00', '23:30'],
  [startsBefore('00:00'), '00:00', '23:30'],
])('choices %j', (choices, first, last) => {
  expect([choices[0], choices.at(-1)]).toEqual([first, last])
})
