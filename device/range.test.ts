/*
 * Checks how the text of a range becomes limits and a scale, which typed entries these accept, and
 * which message a refused entry gets. The first test calls the range functions directly, while the
 * later ones go through `readField` with rows. `setWords` comes first in each, because the
 * messages are built from these words.
 */
import { expect, test } from 'vitest'
import { setWords, t } from '../base/words.ts'
import { describeRange, parseNumber, parseRange } from './range.ts'
import { number, password } from './rows.ts'
import { readField } from './values.ts'

const names = {
  Range: 'Range',
  accuracy: '{step} steps',
  Multiple20: 'by 20',
  Multiple50: 'by 50',
  snCount: 'whole number',
}

test.each([
  ['0 ~ 100 %', undefined, 'Range：0 ~ 100', { '-5': 0, '1.5': 0, '007': 0, '-0': 0, '': 0, '100': 1, '101': 0 }],
  ['-10 ~ 10', undefined, 'Range：-10 ~ 10', { '-5': 1 }],
  ['40.0 ~ 65.0 V', undefined, 'Range：40.0 ~ 65.0', { '48.5': 1, '48.55': 0, '48.': 0, '39.9': 0, '1e2': 0 }],
  ['0.00 ~ 20.00', undefined, 'Range：0.00 ~ 20.00', { '12.': 1, '0.29': 1, '0.295': 0 }],
  ['45 ~ 65', 0.05, 'Range：45 ~ 65 , 0.05Hz steps', { '50.05': 1, '64.1': 1, '50.07': 0 }],
  ['0 ~ 200', 20, 'Range：0 ~ 200 , by 20', { '40': 1, '30': 0 }],
  ['1-250', undefined, 'Range：1-250', { '0': 0, '1': 1, '250': 1 }],
  ['0 ~ 1000 ms', 50, 'Range：0-1000,by 50', { '150': 1, '175': 0, '1050': 0 }],
  [
    '-1.00 ~ -0.80 && 0.80 ~ 1.00',
    undefined,
    'Range：-1.00 ~ -0.80 && 0.80 ~ 1.00',
    { '-0.9': 1, '0.95': 1, '0.5': 0 },
  ],
  ['', undefined, 'whole number', { '70000': 1, '1.5': 0 }],
] as const)('%s by %s', (text, step, message, typed) => {
  setWords(names)
  // "45 ~ 65" has no decimals and would get scale 1, which refuses "50.05", so this case passes
  // 100. The step is added here because `parseRange` doesn't set one.
  const range = { ...parseRange(text, step === 0.05 ? 100 : undefined), step }
  expect(describeRange(range, t)).toBe(message)
  // Without limits any whole number is valid, and scale 1 is what still refuses "1.5".
  if (!text) expect(range.scale).toBe(1)
  if (step === 20) expect(describeRange(range, t, true)).toBe('Range：0-200,by 20')
  for (const [entry, good] of Object.entries(typed))
    expect([entry, parseNumber(entry, range)]).toEqual([entry, good ? Number(entry) : undefined])
})

test('a code has four digits, and some devices take none below a least one', () => {
  setWords(names)
  const code = { ...password('', 100), least: 1 }
  // The result has a `value` only if the code is accepted: "0000" is below the least one, and "12"
  // is too short.
  const value = (field: string) => 'value' in readField(code, field, () => undefined)
  expect(['0000', '12', '0001', '9999', '12a4'].map(value)).toEqual([false, false, true, true, false])
})

test('a fraction in place of a whole number is told apart from what is out of range', () => {
  setWords(names)
  const address = { ...number('', 53, '1 ~ 250'), whole: true } as const
  // Takes the first entry of the result, be it the number or the message.
  const said = (field: string) => Object.values(readField(address, field, () => undefined))[0]
  const range = 'Range：1 ~ 250'
  // 1.5 lies between 1 and 250, so the message is about the fraction. The others that fail lie
  // outside or are empty, and get the range.
  expect(['1.5', '0', '251', '', '250'].map(said)).toEqual(['whole number', range, range, range, 250])
})

test.each([
  ['0 ~ 100 %', '70.5', 'Range：0 ~ 100 , 1 steps'],
  ['0 ~ 100 %', '170.5', 'Range：0 ~ 100'],
  ['0 ~ 100 %', '070', 70],
  ['40.0 ~ 65.0 V', '48.55', 'Range：40.0 ~ 65.0 , 0.1 steps'],
])('in a range of %s, %s gives %s', (range, typed, given) => {
  setWords(names)
  // The finest step is named only for an entry inside the limits: 48.55 at scale 10 gives 1 / 10 =
  // 0.1, while 170.5 gets just the range.
  expect(Object.values(readField(number('', 53, range), typed, () => undefined))).toEqual([given])
})
