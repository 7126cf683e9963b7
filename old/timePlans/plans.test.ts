/*
 * Tests the rules of time plans without a page or a cloud: which values an entry keeps, when
 * entries overlap, which rule holds on a day, and when two plans clash over an inverter. Entries
 * and plans are written out as plain objects, and the cloud's check of a name is replaced by
 * promises that the test settles in its own order.
 */
import { expect, test } from 'vitest'
import type { Rule, Strategy } from '../shell/api.ts'
import { ruleOn, sharedWith } from './days.ts'
import { detailsOf, draftOf, entryOf, faultOf, stripOf } from './modes.ts'
import { nameRules } from './names.ts'
import { strategyOf } from './requests.ts'

test('an entry takes along what its mode asks for, and nothing else', () => {
  const draft = { ...draftOf(), start: '00:00', end: '06:00' }
  expect(entryOf({ ...draft, rm: 161 })).toEqual({ t: '00:00-06:00', rm: 161, cf: 161, cfg: 100 })
  // With charging from the grid off (160), `cfg` no longer applies and is dropped, though the
  // draft still has its 100.
  expect(entryOf({ ...draft, rm: 161, cf: 160 })).toEqual({ t: '00:00-06:00', rm: 161, cf: 160 })
  expect(entryOf({ ...draft, rm: 162 })).toEqual({ t: '00:00-06:00', rm: 162, pl: 100, ds: 10 })
  expect(entryOf({ ...draft, rm: 163 })).toEqual({ t: '00:00-06:00', rm: 163 })
})

test('what the cloud does not say of an entry is neither shown nor filled in', () => {
  const entry = { t: '00:00-06:00', rm: 160 }
  expect(detailsOf(entry)).toEqual(['Min.Soc: -'])
  // `ms` belongs to mode 160, so its absence stays visible. `ds` belongs to mode 162 and gets the
  // default of 10, ready for a change of mode.
  expect(draftOf(entry)).toMatchObject({ ms: undefined, ds: 10 })
})

test('parts of a day begin where another one ends, and never before', () => {
  const others = [{ t: '06:00-12:00', rm: 160 }]
  const fault = (t: string) => faultOf({ t, rm: 160 }, others)
  expect(fault('00:00-06:00')).toBeUndefined()
  expect(fault('12:00-23:59')).toBeUndefined()
  expect(fault('11:59-13:00')).toBe('TimePlan_meets')
  expect(fault('05:00-13:00')).toBe('TimePlan_meets')
  // An end that isn't after the start counts as running past midnight, so equal times give two
  // parts and are refused before any overlap is looked for.
  expect(fault('13:00-13:00')).toBe('AdapterBox.timeTips')
  expect(fault('22:00-05:00')).toBe('AdapterBox.timeTips')
})

test('a day is drawn with what runs through midnight at both ends, and without modes that nobody knows', () => {
  const plan = [
    { t: '22:00-06:00', rm: 161 },
    { t: '08:00-09:00', rm: 99 },
  ]
  expect(stripOf(plan).map(({ start, end }) => [start, end])).toEqual([
    ['22:00', '24:00'],
    ['00:00', '06:00'],
  ])
})

test('a plan follows the rule of the weekday, of a holiday before that, and none outside of its dates', () => {
  const rule = (name: string, weekdays: number[], ...dates: string[]): Rule => ({
    name,
    weekdays,
    timePlan: [],
    holiday: dates.map((date) => ({ date, name: '' })),
  })
  const ruleList = [rule('work', [1, 2, 3, 4, 5, 6]), rule('rest', [], '2027-01-06')]
  const on = (date: string) => ruleOn({ dates: '2027-01-01,2027-01-31', ruleList }, date)?.name
  // 2027-01-03 and 2027-01-31 are Sundays, which no rule has. 2027-01-06 is a Wednesday, but the
  // holiday goes before the weekday rule.
  expect(['2027-01-01', '2027-01-03', '2027-01-06', '2027-01-31'].map(on)).toEqual([
    'work',
    undefined,
    'rest',
    undefined,
  ])
  expect(['2026-12-31', '2027-02-01'].map(on)).toEqual([undefined, undefined])
})

test('a plan from the cloud is whole, also where lists are missing and numbers are texts', () => {
  const sent = `{ "dates": "2027-01-01,2027-12-31", "snList": null,
    "ruleList": [{ "weekdays": ["5"], "holiday": null, "timePlan": [{ "t": "00:00-06:00", "rm": "161", "cf": "160", "ms": null }] }] }`
  const plan = strategyOf(JSON.parse(sent) as Strategy)
  expect(plan.snList).toEqual([])
  expect(ruleOn(plan, '2027-01-01')!.timePlan).toEqual([{ t: '00:00-06:00', rm: 161, cf: 160 }])
})

test('that a name is taken says nothing about the next one, however late the cloud says it', async () => {
  let refuse: (why: Error) => void
  const answers = [new Promise((_, reject) => (refuse = reject)), Promise.resolve()]
  const { validator } = nameRules('', 9, '', () => answers.shift()!)[2]!
  const checks = ['taken', 'free'].map((name) => validator!(name, {}))
  // Only the second check is awaited here, as the first can't settle until `refuse` is called.
  // Both then return the shared `last`, the answer for 'free', so the late refusal of 'taken' is
  // not reported.
  await checks[1]
  refuse!(new Error('There already'))
  expect(await Promise.all(checks)).toEqual([true, true])
})

test('two plans clash where an inverter of both has something to do at the same time of the same day', () => {
  const plan = (dates: string, weekday: number, t: string, ...sns: string[]): Strategy => ({
    name: '',
    descriptions: '',
    minSoc: 10,
    dates,
    ruleList: [{ name: '', weekdays: [weekday], holiday: [], timePlan: [{ t, rm: 161 }] }],
    snList: sns.map((sn) => ({ sn, type: 1, inverterType: 1, timeType: 1 })),
  })
  const winter = plan('2027-01-01,2027-03-31', 1, '00:00-06:00', 'A', 'B')
  // 2027-03-29 is the one Monday that both plans cover, and 05:00 to 06:00 is their common time. A
  // day later, the next case has no shared Monday left.
  expect(sharedWith(plan('2027-03-29,2027-12-31', 1, '05:00-07:00', 'B', 'C'), winter)).toEqual(['B'])
  expect(sharedWith(plan('2027-03-30,2027-12-31', 1, '05:00-07:00', 'B'), winter)).toEqual([])
  expect(sharedWith(plan('2027-01-01,2027-12-31', 2, '05:00-07:00', 'B'), winter)).toEqual([])
  // A period that begins at 06:00, just when the other ends, doesn't overlap with it.
  expect(sharedWith(plan('2027-01-01,2027-12-31', 1, '06:00-07:00', 'B'), winter)).toEqual([])
  expect(sharedWith(plan('2027-01-01,2027-12-31', 1, '00:00-06:00', 'C'), winter)).toEqual([])
})
