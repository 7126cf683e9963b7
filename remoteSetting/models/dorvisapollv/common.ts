import { bits, high, low, moment, type Words } from '../../../device/places.ts'
import { choice, divider, is, number, time, where } from '../../../device/rows.ts'

// What the pages of this line have in common.

export const safetyCode = 61

/** What this device can do, one bit for each. */
export const feature = (bit: number) => bits(50, bit).read

const countsVolts = feature(2)
/** How the device measures its battery. */
export const inPercent = (at: Words) => countsVolts(at) === 0
export const inVolts = (at: Words) => countsVolts(at) === 1
/** Holds before the first read too. */
export const notInPercent = (at: Words) => countsVolts(at) !== 0

export const workMode = 28

export const onOff = { Disable: 0, Enable: 1 }
export const offOn = { Off: 0, ON: 1 }

export const clockPlace = moment(high(27), low(27), high(26), low(26), high(25))

export const chargePeriods = [
  time('ChargePeriodStartTime', 37),
  time('ChargePeriodEndTime', 38),
  time('AllowedDiscPeriodStartTime', 39),
  time('AllowedDiscPeriodEndTime', 40),
  divider('ChrgAndDischrgPeriod2'),
  choice('Function', 41, onOff),
  ...where(is(41, 1), [
    time('ChargePeriod2StartTime', 42),
    time('ChargePeriod2EndTime', 43),
    time('AllowedDiscPeriod2StartTime', 44),
    time('AllowedDiscPeriod2EndTime', 45),
  ]),
]

export const minimumSoc = [
  choice('=Grid-Tied Min Set', 157, onOff, is(safetyCode, 10)),
  number('=Grid-Tied Min Soc', 158, '30 ~ 100 %', (at) => at(safetyCode) === 10 && at(157) === 1),
  number('MinSoc', 29, '10 ~ 100 %', (at) => at(157) !== 1),
]
