/*
 * Checks for each kind of place that a value becomes the right register words and is read back
 * unchanged. Each case starts from the words held before, since places that use part of a register
 * must keep its other bits. The later tests cover what the round trip can't: refused writes,
 * invalid times, rounding, and the order of registers in one request.
 */
import { expect, test } from 'vitest'
import {
  bits,
  digits,
  float,
  high,
  hourHigh,
  hourLow,
  joined,
  low,
  moment,
  preceded,
  register,
  scaled,
  signed,
  timeOfDay,
  wide,
  wideSigned,
  type Place,
} from './places.ts'

/**
 * A register that is left out of `words` is undefined, which stands for unread.
 */
const at = (words: Record<number, number>) => (reg: number) => words[reg]
/**
 * The Z makes the text UTC, so the expected minutes don't depend on the zone where the tests run.
 */
const day = (text: string) => Date.parse(`${text}Z`) / 60_000
/**
 * The hour takes bits 3 to 7, the minute the high byte, and bits 0 to 2 are left for a tag. 13:45
 * beside tag 2 is 45 × 256 + 13 × 8 + 2 = 11626.
 */
const slot = timeOfDay(bits(9, 3, 5), high(9))

/** What is shown, what the registers hold before, and what must go over the wire: [register, value]. */
const cases: [string, Place, number, Record<number, number>, [number, number | string][]][] = [
  ['exact decimals', scaled(100, 9), 0.29, { 9: 0 }, [[9, 29]]],
  ['tens of watts', scaled(0.1, 52), 60_000, { 52: 0 }, [[52, 6000]]],
  ['below zero', scaled(100, signed(9)), -0.85, { 9: 0 }, [[9, -85]]],
  ['low byte keeps the high one', low(9), 20, { 9: 0x0305 }, [[9, 788]]],
  ['high byte keeps the low one', high(9), 20, { 9: 0x0503 }, [[9, 5123]]],
  ['one bit among others', bits(9, 2), 1, { 9: 0b1001 }, [[9, 0b1101]]],
  [
    'two registers, the low half first',
    wide(8, 9),
    65_541,
    { 8: 0, 9: 0 },
    [
      [8, 5],
      [9, 1],
    ],
  ],
  [
    'two registers below zero',
    wideSigned(8, 9),
    -50,
    { 8: 0, 9: 0 },
    [
      [8, 65_486],
      [9, 65_535],
    ],
  ],
  [
    'a fraction in two registers',
    float(8, 9),
    1.5,
    { 8: 0, 9: 0 },
    [
      [8, 16_320],
      [9, 0],
    ],
  ],
  ['hour in the low byte', hourLow(9), 8 * 60 + 30, { 9: 0 }, [[9, 7688]]],
  ['hour in the high byte', hourHigh(9), 8 * 60 + 30, { 9: 0 }, [[9, 2078]]],
  [
    'hour and minute apart',
    timeOfDay(40, 41),
    8 * 60 + 30,
    { 40: 0, 41: 0 },
    [
      [40, 8],
      [41, 30],
    ],
  ],
  ['a time beside a tag', slot, 13 * 60 + 45, { 9: 2 }, [[9, 11_626]]],
  ['a code keeps its zeros', digits(79), 42, { 79: 0 }, [[79, '0042']]],
  [
    'a clock in three registers',
    moment(high(1), low(1), high(2), low(2), high(3)),
    day('2025-07-15T08:30'),
    { 1: 0, 2: 0, 3: 0 },
    [
      [1, 6407],
      [2, 3848],
      [3, 7680],
    ],
  ],
  [
    'a clock in five registers, two digits in each',
    moment(1, digits(2, 2), digits(3, 2), digits(4, 2), digits(5, 2)),
    day('2025-07-03T09:05'),
    { 1: 0, 2: 0, 3: 0, 4: 0, 5: 0 },
    [
      [1, 25],
      [2, '07'],
      [3, '03'],
      [4, '09'],
      [5, '05'],
    ],
  ],
  [
    'a clock in three registers, the other way round',
    moment(low(1), high(1), low(2), high(2), low(3)),
    day('2025-07-15T08:30'),
    { 1: 0, 2: 0, 3: 0 },
    [
      [1, 1817],
      [2, 2063],
      [3, 30],
    ],
  ],
]

test.each(cases)('%s', (_, place, value, before, wire) => {
  const written = place.write(value, at(before))!
  expect(written.map(({ reg, val }) => [reg, val])).toEqual(wire)
  // Brings what was sent back to 16-bit words, as the places read them: -85 becomes 65451, and the
  // text '0042' becomes 42.
  const after = { ...before, ...Object.fromEntries(wire.map(([reg, val]) => [reg, Number(val) & 0xffff])) }
  expect(place.read(at(after))).toBe(value)
})

test('what does not fit, or has an unread neighbour, is not written', () => {
  expect(low(9).write(256, at({ 9: 0 }))).toBeUndefined()
  expect(low(9).write(1, at({}))).toBeUndefined()
  expect(float(8, 9).write(NaN, at({}))).toBeUndefined()
  expect(register(9).write(65_536, at({}))).toBeUndefined()
  // 510 splits into 30 and 8, which both fit a byte, but register 9 is unread, so the whole write
  // is refused.
  expect(joined(60, high(9), low(9)).write(510, at({}))).toBeUndefined()
  expect(scaled(10, low(9)).read(at({}))).toBeUndefined()
})

test('a time that was never set is none', () => {
  // The low byte is the hour: 0xffff gives hour 255, 0x3c08 gives 8:60, and 0x0018 gives 24:00,
  // which is valid as the end of the day.
  expect([0xffff, 0x3c08, 0x0018].map((word) => hourLow(9).read(at({ 9: word })))).toEqual([undefined, undefined, 1440])
})

test('between two steps of a register a limit is never raised', () => {
  // 1999 × 0.1 is 199.9. Rounding it up to 200 would set 2000, more than was asked for.
  expect(scaled(0.1, 52).write(1999, at({}))).toEqual([{ reg: 52, val: 199 }])
})

test('what says which boost it is goes out first', () => {
  const end = preceded({ 11: 1 }, hourHigh(13))
  expect(end.write(7 * 60 + 30, at({ 13: 0 }))).toEqual([
    { reg: 11, val: 1 },
    { reg: 13, val: 1822 },
  ])
  // The hour of -1 is -1, which doesn't fit. Register 11 must not go out alone then, so the whole
  // write is undefined.
  expect(end.write(-1, at({ 13: 0 }))).toBeUndefined()
})
