import { expect, test } from 'vitest'
import { registersOf } from './standards.ts'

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
