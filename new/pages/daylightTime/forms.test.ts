/*
 * Tests when two clock changes count as the same moment, and how a device's reply is turned into
 * times.
 */
import { expect, test, vi } from 'vitest'
import { settings } from '../../../base/settings.ts'
import { request } from '../../shell/cloud.ts'
import { isSameMoment } from './forms.ts'
import { readTimes } from './requests.ts'

const spring = { month: 3, timeDirection: '0', week: 5, dayOfWeek: 7, time: '02:00', date: '03-28' }

// Only the fields of the chosen form count: by date, a different month changes nothing, but a
// different date does.
test.each([
  [0, { timeDirection: '1' }, true],
  [0, { month: 10 }, false],
  [1, { month: 10 }, true],
  [1, { date: '10-31' }, false],
])('the clock changes twice at one moment: by date %i, %o', (byDate, change, same) =>
  expect(isSameMoment({ useDST: 1, byDate, start: spring, end: { ...spring, ...change } })).toBe(same),
)

test('what a device leaves out is not taken for "off"', async () => {
  // Confirms the guessed requests, so that readTimes asks the mocked cloud at all.
  settings.registers = true
  const held = vi.spyOn(request, 'post').mockResolvedValue({ useDST: null, byDate: 0 })
  const about = { wifiSn: 'W1', deviceSn: 'S1' }
  await expect(readTimes(about, {})).rejects.toThrow('Not set up')
  // Texts become numbers, and a start that is null or an end that is left out becomes an empty
  // change.
  held.mockResolvedValue({ useDST: '1', byDate: 0, start: null })
  expect(await readTimes(about, {})).toEqual({ useDST: 1, byDate: 0, start: {}, end: {} })
  held.mockRestore()
  settings.registers = {}
})
