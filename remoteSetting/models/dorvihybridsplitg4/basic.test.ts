import { expect, test } from 'vitest'
import { flatten } from '../../../device/rows.ts'
import basic from './basic.ts'

test.each([
  [0x1e09, 9 * 60 + 30],
  [13, 13 * 60],
  [0x0e07, 7 * 60],
  [0x3b17, 23 * 60 + 45],
  [0xffff, undefined],
])('a period that begins at %i shows the quarter of an hour', (word, minutes) => {
  const row = flatten(basic).find((one) => one.kind === 'time')!
  expect('place' in row && row.place.read(() => word)).toBe(minutes)
})
