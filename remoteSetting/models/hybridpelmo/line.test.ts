/*
 * Checks how the shared register of the grid functions is written, and how the answer of this line
 * is put in order and shown. The expected words follow from single bits, so each case can be
 * worked out by hand.
 */
import { expect, test } from 'vitest'
import { wordsIn } from '../../../device/order.ts'
import { onSite } from '../../../device/facts.ts'
import { flatten } from '../../../device/rows.ts'
import { shownText, timeText } from '../../../device/values.ts'
import basic from './basic.ts'
import { support } from './gridSupport.ts'
import { order } from './protocol.ts'

/**
 * Bits 0, 1, 2 and 7, together 135. Switching on bit 6 gives 135 + 64 = 199; on site bit 7,
 * another reactive rule, falls away: 199 - 128 = 71.
 */
const every = 0b1000_0111

test.each([
  ['through the cloud, all others stay', 6, 1, every, 0, 199],
  ['on site, one rule of reactive power ends the others', 6, 1, every, 1, 71],
  ['on site, other functions leave them alone', 5, 1, every, 1, 167],
  ['on site, so does switching one off', 6, 0, every + 64, 1, every],
  ['the first bit is set, and none without a function', 1, 0, 0xe002, 0, 1],
])('%s', (_, one, value, held, local, val) => {
  expect(support(one).write(value, (reg) => (reg === onSite ? local : held))).toEqual([{ reg: 153, val }])
})

test('what the device has switched on is not written before it is read', () => {
  expect(support(6).write(1, () => undefined)).toBeUndefined()
})

test('the answer has an order of its own, and an address without one of its parts is none', () => {
  // Keys are positions here, not registers: position 41 becomes register 441, with the minutes in
  // the high byte and the hour in the low one.
  const answer = (more: Record<number, number | null>) =>
    wordsIn(Object.assign(Array(200).fill(0), { 30: 5, 41: 256 * 30 + 6, 157: 0x1a2b, ...more }), order)!
  const rows = flatten(basic)
  const start = rows.find((row) => row.kind === 'time' && 441 in row.place.bits)!
  const address = rows.find((row) => row.kind === 'show')!
  const at = (words: Map<number, number>) => (reg: number) => words.get(reg)
  expect('place' in start && timeText(start.place.read(at(answer({})))!)).toBe('06:30')
  expect(shownText(address, at(answer({})))).toBe('2b-1a-0-0-0-0')
  expect(shownText(address, at(answer({ 159: null })))).toBe('')
})
