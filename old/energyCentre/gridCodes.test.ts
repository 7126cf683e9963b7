import { beforeEach, expect, test } from 'vitest'
import { recentCodes, rememberCode } from './gridCodes.ts'

const code = (nationCode: number, safetyCode: number) => ({ nationCode, safetyCode, nationName: '', safetyName: '' })
const short = (codes: ReturnType<typeof recentCodes>) => codes.map((one) => `${one.nationCode}-${one.safetyCode}`)
beforeEach(() => localStorage.clear())

test('what was written last stands first, and once', () => {
  for (const one of [code(1, 12), code(11, 2), code(1, 12)]) rememberCode('W1', one)
  expect(short(recentCodes('W1', code(11, 2)))).toEqual(['1-12', '11-2'])
  expect(short(recentCodes('W1', code(49, 1)))).toEqual(['49-1', '1-12', '11-2'])
})

test('eight are kept, six come back, and none of another gateway', () => {
  for (let n = 1; n <= 9; n++) rememberCode('W1', code(1, n))
  expect(rememberCode('W1', code(2, 1))).toHaveLength(8)
  expect(short(recentCodes('W1'))).toEqual(['2-1', '1-9', '1-8', '1-7', '1-6', '1-5'])
  expect(recentCodes('W2')).toEqual([])
})
