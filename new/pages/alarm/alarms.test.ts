/*
 * Checks the text helpers of the alarm pages: marking a keyword, naming device and time, and
 * spotting blank sections. The device names come from the shared messageCenter, so the test that
 * fills it also empties it again.
 */
import { expect, test } from 'vitest'
import { messageCenter } from '../../components/messages.ts'
import { deviceText, isBlankDetailValue, pieces, timeText } from './alarms.ts'
import type { AlarmRecord } from './requests.ts'

// The keyword is matched literally and without regard to case: "1.2" must not match "1x2", and a
// lone "(" must not break the pattern. Odd indexes hold the matches.
test.each([
  ['Grid lost, GRID low', 'grid', ['', 'Grid', ' lost, ', 'GRID', ' low']],
  ['v1.2 or v1x2', '1.2', ['v', '1.2', ' or v1x2']],
  ['a (b', '(', ['a ', '(', 'b']],
  ['<b>Home</b>', '', ['<b>Home</b>']],
  [undefined, 'x', ['']],
])('%s with "%s" marked', (text, keyword, expected) => {
  expect(pieces(text, keyword)).toEqual(expected)
})

test('an alarm names its device and its time', () => {
  const alarm = { category: 5, deviceSn: '', wsn: 'WF1', alarmStatus: 0, reportTime: '8:00', recoveryTime: '9:00' }
  // The dictionary has no name for category 5 yet, so trimming removes the space before the
  // bracket.
  expect(deviceText(alarm as AlarmRecord)).toBe('(WF1)')
  messageCenter.categoryDictionary = { 5: 'Dongle' }
  expect(deviceText(alarm as AlarmRecord)).toBe('Dongle (WF1)')
  expect(deviceText({ ...alarm, wsn: '' } as AlarmRecord)).toBe('Dongle ()')
  expect(timeText(alarm as AlarmRecord)).toBe('8:00 - 9:00')
  // A recovery time is ignored while the alarm is still pending.
  expect(timeText({ ...alarm, alarmStatus: 1 } as AlarmRecord)).toBe('8:00')
  messageCenter.categoryDictionary = {}
})

test('empty sections are left out, but not of commercial systems', () => {
  // Zero counts as content, because it is turned into the text "0" before the check.
  expect([undefined, null, '  ', 0, 'Check the fuse'].map((value) => isBlankDetailValue('1', value))).toEqual([
    true,
    true,
    true,
    false,
    false,
  ])
  expect(isBlankDetailValue('4', '')).toBe(false)
})
