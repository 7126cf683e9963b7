/*
 * Checks the steps between a stored subscription and a saved one: defaults are filled in, the
 * battery duration goes from days to hours and back, and faults are found before saving. Homes and
 * commercial plants have their own defaults and fault checks. Faults are compared as message keys,
 * so a renamed key fails here, too.
 */
import { expect, test } from 'vitest'
import type { EmailSubscription, LowBatteryAlert } from './requests.ts'
import { isEmail } from '../../../components/form.ts'
import { asStored, commercialFaultOf, commercialOf, faultOf, inHours, subscriptionOf } from './subscription.ts'

/**
 * Without a label the code is shown. The remark is the sign, so these options are in hours by
 * default.
 */
const row = (value: string, code: string, remark = '1') => ({ code, value, remark })
const alert = (day: number, batterySocVersionSign: 0 | 1): LowBatteryAlert => ({
  switchFlag: true,
  day,
  batterySocVersionSign,
})

// Three days become 72 hours, which isn't on offer, so "3d" is added with sign 0 and 72 / 24 gives
// 3 again. One day becomes 24, which is on offer, and goes back as 24 with sign 1.
test.each([
  ['days that are on offer become hours', alert(1, 0), [row('24', '1 day')], '1 day', alert(24, 1)],
  ['days that are not on offer are offered, and stay days', alert(3, 0), [row('24', '1 day')], '3d', alert(3, 0)],
  ['without any options a stored value still goes back as it came', alert(1, 0), [], '1d', alert(1, 0)],
  ['hours stay hours', alert(8, 1), [row('8', '8h')], '8h', alert(8, 1)],
  ['also where the sign is a text', alert(1, '1' as never), [row('1', '1h'), row('24', '1 day')], '1h', alert(1, 1)],
  ['nothing chosen is no choice', alert(0, 0), [row('24', '1 day')], undefined, alert(0, 0)],
])('%s', (_, stored, rows, label, sent) => {
  const read = inHours(stored, rows)
  expect(read.options.find(({ value }) => value === read.alert.day)?.label).toBe(label)
  expect(asStored(read.alert)).toEqual(sent)
  // Dividing by 24 must make a new object: done in place, a second try would send 3 / 24 days.
  expect(asStored(read.alert)).toEqual(sent) // a failed save changes nothing
})

// Nulls are dropped before the defaults are overlaid, while fields that the page doesn't know,
// such as `id`, are kept.
test('a part that the cloud keeps as null starts as one that was never set', () =>
  expect(subscriptionOf({ emailList: null, offlineAlert: null, id: 7 } as never)).toEqual({
    ...subscriptionOf(),
    id: 7,
  }))

test('what is switched on must be complete', () => {
  const whole = { switchFlag: true, startTime: '08:00', endTime: '18:00', hour: 2 }
  const fault = (change: Partial<EmailSubscription>, isInstaller = false) =>
    faultOf({ ...subscriptionOf(), ...change }, isInstaller)
  const unfinished = 'emailSubscription.subscriptionSubmissionError'
  // The defaults have every alert switched off, so their empty hours and types are no fault.
  expect(fault({})).toBeUndefined()
  expect(fault({}, true)).toBe('emailSubscription.selectStationHint')
  expect(fault({ offlineAlert: { switchFlag: true, type: 0 } })).toBe(unfinished)
  expect(fault({ lowBatteryAlert: alert(0, 0) })).toBe(unfinished)
  expect(fault({ moduleOfflineAlert: whole })).toBeUndefined()
  expect(fault({ moduleOfflineAlert: { ...whole, hour: '' } })).toBe(unfinished)
  // One missing time is unfinished, but two missing ones are equal to each other and so get the
  // message about times.
  expect(fault({ generateElectricityErrorAlert: { ...whole, startTime: '' } })).toBe(unfinished)
  expect(fault({ generateElectricityErrorAlert: { ...whole, endTime: '08:00' } })).toBe('daylightTime.timeError')
  expect(fault({ generateElectricityErrorAlert: { ...whole, startTime: '', endTime: '' } })).toBe(
    'daylightTime.timeError',
  )
})

test('of commercial plants, what is switched on must be complete, too', () => {
  const fault = (change: object, isInstaller = false) => commercialFaultOf(commercialOf(change), isInstaller)
  const unfinished = 'emailSubscription.subscriptionSubmissionError'
  const alarmAlert = { switchFlag: true, emergencyAlarmDailyLimit: '0', emergencyAlarmDailyFrequency: '' }
  // The choice of sites is checked first, so an unfinished alert shows only once a site is chosen.
  expect(fault({ offlineAlert: { switchFlag: true, type: 0 } }, true)).toBe('emailSubscription.selectStationHint')
  expect(fault({ offlineAlert: { switchFlag: true, type: 0 }, siteIdList: [1] }, true)).toBe(unfinished)
  // The limit "0" is a choice, so it is the empty frequency that makes this unfinished.
  expect(fault({ alarmAlert })).toBe(unfinished)
  expect(fault({ alarmAlert: { ...alarmAlert, switchFlag: false } })).toBeUndefined()
  expect(fault({ alarmAlert: { ...alarmAlert, emergencyAlarmDailyFrequency: '1' } })).toBeUndefined()
})

test('addresses', () => {
  // An empty text passes, and so does a space at the end. Two addresses in one text don't.
  const right = ['', 'a@b.c', 'a.b+c@d.e.f', 'a@b.c ']
  const wrong = ['a@b', '@b.c', 'a@b.', 'a@b.c d@e.f', 'a@b.c,d@e.f']
  expect([...right, ...wrong].filter(isEmail)).toEqual(right)
})
