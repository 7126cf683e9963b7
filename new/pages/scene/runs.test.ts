/*
 * Checks how a scene run becomes lines of text, how its moment is read and how its name is cut. No
 * words are set here, so the expected texts hold the word keys themselves.
 */
import { expect, test } from 'vitest'
import { linesOf, momentOf, shortName } from './runs.ts'

const at = { executeTime: '2025-07-05 09:05:00', sceneName: '' }
const reason = (cmdStatus: string, reasonCode?: string) => ({ name: cmdStatus, cmdStatus, reasonCode })
/**
 * Folds each line into one string, with "!" at the end where it failed, so that a single
 * comparison covers both the text and the flag.
 */
const told = (run: object) =>
  linesOf({ status: 2, ...at, ...run }).map(({ text, failed }) => `${text}${failed ? '!' : ''}`)

test('a run tells its time once, and again with each command that went well', () => {
  expect(told({ status: 3 })).toEqual(['9:05 intelligent.executionFail!'])
  expect(told({ status: '4', reasonList: [] })).toEqual(['9:05 intelligent.executionOverride()'])
  // Status 9 has no text and drops out. Status 2 comes fourth and still bears the time, which 5
  // and 4 lack because they are neither first nor successful.
  expect(told({ reasonList: [reason('3'), reason('5'), reason('4', 'VPP'), reason('2'), reason('9')] })).toEqual([
    '9:05 intelligent.executionFail!',
    'intelligent.executionTimeOut',
    'intelligent.executionOverride(VPP)',
    '9:05 intelligent.executionSuccess',
  ])
})

test('a moment is read as the cloud gives it, and a long name is cut', () => {
  const moment = new Date(2025, 6, 5, 9, 5)
  // The same moment in three forms: words, a number, and that number as text. Months count from
  // zero in `Date`, so 6 is July.
  for (const executeTime of [at.executeTime, moment.getTime(), `${moment.getTime()}`])
    expect(momentOf({ status: 2, executeTime })).toEqual(moment)
  expect(['1234567890', '12345678901'].map((sceneName) => shortName({ ...at, status: 2, sceneName }))).toEqual([
    '1234567890',
    '1234567890...',
  ])
})
