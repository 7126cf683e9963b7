/*
 * Checks how a plan's year and days are cut, opened, merged with prices, tested for gaps and made
 * ready to save. Plain period objects go through the functions of `plan.ts`, often through
 * `opened` first, so expected values also hold what it fills in, such as the loop type. The clock
 * is faked before each test, because `year` and `gapIn` ask the current year whether it has a 29
 * February.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { setWords } from '../../../base/words.ts'
import { moveEnd, removePart } from '../../../components/cuts.ts'
import english from '../../catalogs/en.json'
import { valuesOf } from './modes.ts'
import { fromPrices, gapIn, lackOf, opened, repeated, toSend, wholeDay, year } from './plan.ts'
import type { TouDatePeriod } from './requests.ts'

/**
 * Cuts by position: '01/01-02/28' gives '01/01' and, after the hyphen, '02/28'.
 */
const stretch = (dates: string) => ({ startDate: dates.slice(0, 5), endDate: dates.slice(6) })
const whole = { startTime: '00:00', endTime: '23:59' }

beforeEach(() => {
  // Months count from 0, so this is 1 June 2028, in a leap year.
  vi.useFakeTimers({ now: new Date(2028, 5, 1) })
  // Vitest runs the returned function after each test, which brings the real clock back.
  return () => vi.useRealTimers()
})

test('a year without 29 February goes on in March', () => {
  const winter = [stretch('01/01-02/28')]
  expect(gapIn(winter)!.startDate).toBe('02/29')
  vi.setSystemTime(new Date(2027, 5, 1))
  expect(gapIn(winter)!.startDate).toBe('03/01')
  // In 2027 the search goes on at 03/01 after the first stretch. One that starts on 02/29 isn't
  // later than that, so there is no gap.
  expect(gapIn([...winter, stretch('02/29-12/31')])).toBeUndefined()
  const seasons = ['01/01-01/31', '02/01-02/29', '03/01-12/31'].map(stretch)
  // The new end would leave the second stretch only 29 February, which 2027 lacks, so it
  // disappears.
  expect(moveEnd<TouDatePeriod>(seasons, 0, '02/28', year)).toEqual([...winter, stretch('03/01-12/31')])
})

test('weekends begin with the periods that held for every day, unless they were set before', () => {
  const timePeriods = [{ ...whole, runStatus: 163 }]
  // Opens the stretch as a page would, then applies the loop types one after the other: `3, 2`
  // turns weekends on and off again.
  const turned = (given: TouDatePeriod, ...loopTypes: number[]) =>
    loopTypes.reduce(repeated, opened({ minSoc: 10, touDatePeriods: [given] }).touDatePeriods[0]!)
  const daily = (weekendTimePeriods?: TouDatePeriod['weekendTimePeriods']) => ({
    ...stretch('01/01-12/31'),
    loopType: 2,
    timePeriods,
    weekendTimePeriods,
  })
  // Others store weekends of self-use with every day that is the same.
  for (const unset of [undefined, [], wholeDay()]) {
    expect(turned(daily(unset), 3).weekendTimePeriods).toEqual(timePeriods)
    // Turning back drops the copied weekends because they equal `timePeriods`, so the stretch
    // compares as unchanged.
    expect(turned(daily(unset), 3, 2)).toEqual(turned(daily(unset)))
  }
  const own = [{ ...whole, runStatus: 161 }]
  expect(turned(daily(own), 3).weekendTimePeriods).toEqual(own)
  // With loop type 3, a whole day of self-use counts as chosen, so `opened` keeps it. It differs
  // from `timePeriods`, so turning to 2 and back doesn't lose it either.
  const quiet = { ...daily(wholeDay()), loopType: 3 }
  expect(turned(quiet, 2, 3)).toEqual(quiet)
})

test('a stretch that is removed leaves its days free, also when the one before it ends on another day', () => {
  const seasons = ['01/01-03/31', '04/01-10/31', '11/01-12/31'].map(stretch)
  const winter = removePart<TouDatePeriod>(seasons, 1, year)
  expect(winter).toEqual([seasons[0], seasons[2]])
  const moved = (end: string) => moveEnd<TouDatePeriod>(winter, 0, end, year)[1]
  // April to October stay free: ends on 02/15 and 04/15 leave the last stretch at 11/01. Only
  // 11/15 reaches into it and moves its start to 11/16.
  expect(['02/15', '04/15', '11/15'].map((end) => moved(end)!.startDate)).toEqual(['11/01', '11/01', '11/16'])
})

// Each row has the taken stretches and the first free one. The last year counts as full even in
// 2028, since `gapIn` accepts a missing 02/29 right before 03/01.
test.each([
  ['', '01/01-12/31'],
  ['01/01-06/30', '07/01-12/31'],
  ['03/01-12/31', '01/01-02/29'],
  ['01/01-03/31 06/01-12/31', '04/01-05/31'],
  ['01/01-02/28 03/01-12/31', undefined],
])('of a year with %s, %s is free', (taken, free) =>
  expect(gapIn(taken.split(' ').filter(Boolean).map(stretch))).toEqual(free && { ...stretch(free), loopType: 2 }),
)

test('new prices keep the modes that were chosen for their dates and times', () => {
  const night = { startTime: '00:00', endTime: '06:00', elecInPrice: 0.2, elecOutPrice: 0.1 }
  const day = { startTime: '06:00', endTime: '23:59', elecInPrice: 0.4, elecOutPrice: 0.1 }
  const charging = { runStatus: 161, chargePower: 3000 }
  const stored = [{ ...stretch('01/01-12/31'), periodType: 1, timePeriods: [{ ...night, ...charging }, day] }]
  const dear = { ...night, elecInPrice: 0.3 }
  const ends = { ...day, endTime: '20:00' }
  const year = { ...stretch('01/01-12/31'), periodType: 0, timePeriods: [dear, ends, { ...day, startTime: '20:00' }] }

  // The dates match, so modes are looked up by time: the night keeps its charging but gets the new
  // price of 0.3. `periodType` comes from the stored stretch, `loopType` from the prices.
  const [kept] = fromPrices({ timePeriodList: [year], loopType: 3 }, stored)
  expect(kept).toMatchObject({ periodType: 1, loopType: 3, timePeriods: [{ ...dear, ...charging }, ends, {}] })
  // The stored day around it has no mode, and `fromPrices` adds none; `toSend` does that.
  expect(kept!.timePeriods![1]).not.toHaveProperty('runStatus')

  const cut = [
    { startTime: '06:00', endTime: '12:00', runStatus: 163 },
    { startTime: '12:00', endTime: '23:59', runStatus: 160 },
  ]
  // No stored period covers 06:00 to 23:59, but the two in `cut` start and end exactly with it, so
  // they take its place.
  const same = fromPrices({ timePeriodList: [{ ...year, timePeriods: [night, day] }] }, [{ ...year, timePeriods: cut }])
  expect(same[0]!.timePeriods).toEqual([night, ...cut])
  const joined = [{ ...year, timePeriods: [{ ...whole, runStatus: 163 }] }]
  // The other way round, one stored period covers both new ones, and each takes its mode.
  const [apart] = fromPrices({ timePeriodList: [{ ...year, timePeriods: [night, day] }] }, joined)
  expect(apart!.timePeriods).toEqual([night, day].map((period) => ({ ...period, runStatus: 163 })))

  // Ending on 08/31, it matches no stored dates, so no modes are taken over.
  const summer = { ...year, ...stretch('01/01-08/31') }
  expect(fromPrices({ timePeriodList: [summer] }, stored)).toEqual([{ ...summer, loopType: 2 }])
})

test('what is saved has a mode in each period, and says what was changed of what the cloud had made', () => {
  const made = { ...stretch('01/01-06/30'), periodType: 0, timePeriods: [whole] }
  const { touDatePeriods: stored } = opened({ minSoc: 10, touLoopType: 3, touDatePeriods: [made, made, made] })
  const changed = { ...stored[1]!, timePeriods: [{ ...whole, runStatus: 163 }] }
  // Stretches are compared by index, before missing modes are filled in. So the first stays 0
  // although it gains a mode, and the third, which has no `periodType`, isn't marked.
  expect(toSend([stored[0]!, changed, { ...made, periodType: undefined }], stored)).toMatchObject([
    { periodType: 0, loopType: 3, timePeriods: [{ ...whole, runStatus: 160, minSoc: 10 }] },
    { periodType: 1, timePeriods: [{ ...whole, runStatus: 163 }] },
    { periodType: undefined },
  ])
})

test('each stretch needs periods, and no day more than ten', () => {
  const days = { timePeriods: [whole], weekendTimePeriods: Array.from({ length: 11 }, () => whole) }
  const lack = (more: object) => lackOf({ minSoc: 10, touDatePeriods: [{ ...stretch('01/01-12/31'), ...more }] }, [])
  // Eleven weekend periods are one too many, but they only count with loop type 3.
  expect(lack({ ...days, loopType: 2 })).toBeFalsy()
  expect(lack({ ...days, loopType: 3 })).toBe('hcTou.moreThanTenItemsTip')
  expect(lack({ loopType: 2 })).toBe('hcTou.pleaseRefineTheTimePeriod')
})

test('what the cloud sends without dates, times or a value is left out', () => {
  const timePeriods = [
    { ...whole, elecInPrice: null },
    { ...whole, endTime: null },
  ]
  const year = { ...stretch('01/01-12/31'), timePeriods }
  const { touDatePeriods } = opened({ minSoc: 10, touDatePeriods: [year, { ...year, endDate: null }] as never })
  expect(touDatePeriods).toEqual([{ ...year, loopType: 2, timePeriods: [whole] }])
})

test('a power of 0 W shows on the page where it is entered, and a level of 0 % nowhere', () => {
  setWords(english)
  const charging = { ...whole, runStatus: 161, chargeSoc: 0, chargePower: 0 }
  expect(valuesOf(charging)).toBe('')
  // Power may start at 0 W, so its 0 can have been entered; `chargeSoc` starts at 10 %.
  expect(valuesOf(charging, true)).toBe('Maximum charge power: 0 W')
})
