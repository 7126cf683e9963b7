import { expect, test } from 'vitest'
import { decoded } from './values.ts'

test.each([
  ['INT16', 0.1, [65526], -1],
  ['int16', 1, [250], 250],
  ['uint16', 0.01, [65526], 655.26],
  ['int32', 1, [65526, 65535], -10],
  ['uint32', 0.1, [5, 1], 6554.1],
  ['uint32', 0.1, ['5', '1'], 6554.1],
  ['float', 0.1, [250], 25],
  ['int16', 1, [], undefined],
])('%s in steps of %d: %j is %s', (dataType, accuracy, words, value) => {
  expect(decoded([0, 0, 0, ...words], { power: { settingNum: 3, dataType, accuracy } })).toEqual({ power: value })
})

test('a position can come as a text', () => {
  const at = { settingNum: '1', dataType: 'int32', accuracy: 1 }
  expect(decoded([0, 65526, 65535], { power: at })).toEqual({ power: -10 })
})
