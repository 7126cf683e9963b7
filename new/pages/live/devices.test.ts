/*
 * Checks how the replies for a home's and a company's devices turn into one state for display, and
 * how a later reply is merged into a shown list. Each table row sets the fields that decide
 * `live`; the casts stand in for the rest.
 */
import { expect, test } from 'vitest'
import type { StationDevice } from './business.ts'
import { inNewState, ofHome, ofStation } from './devices.ts'
import type { LiveInverter } from './requests.ts'

test.each([
  ['LIVE_DATA_ENABLE', 0, 'on'],
  ['SUPPORTED', 1, 'opening'],
  ['SUPPORTED', 0, 'off'],
  ['openFailed', 1, 'off'],
  ['NOT_SUPPORT', 1, undefined],
  ['SOMETHING_NEW', 1, undefined],
])('at home %s, online %i: live data are %s', (liveDataFlag, onLineStatus, live) => {
  expect(ofHome({ liveDataFlag, onLineStatus } as LiveInverter).live).toBe(live)
})

const device = { sn: 'A', registerNo: '1', status: 1, liveSwitchStatus: 0 } as StationDevice

test.each([
  [3, 0, 'on'],
  [1, 1, 'opening'],
  [1, 0, 'off'],
  [0, 1, 'off'],
  [2, 1, 'off'],
  [-1, 1, undefined],
])('in a company %i, online %i: live data are %s', (liveSwitchStatus, status, live) => {
  const shown = ofStation({ ...device, liveSwitchStatus, status, liveSwitchStatusName: 'Too old' })
  // A negative switch status leaves `live` undefined and passes the status name on as `unable`. In
  // the other cases the same name is present but must not show.
  expect([shown.live, shown.unable]).toEqual([live, live ? undefined : 'Too old'])
})

test('a later reply changes the state of what is shown, and nothing else', () => {
  const shown = [device, { ...device, sn: 'B' }]
  const news = [
    { ...device, status: 0, liveSwitchStatus: 3, deviceModel: 9 },
    { ...device, sn: 'C' },
  ]
  // B has no match in the reply and stays as it was, C is only in the reply and isn't added, and
  // the new `deviceModel` is dropped.
  expect(inNewState(shown, news)).toEqual([{ ...device, status: 0, liveSwitchStatus: 3 }, shown[1]])
})
