import { bits, high, low, moment, type Words } from '../../../device/places.ts'
import { choice, divider, number, time } from '../../../device/rows.ts'

// What the pages of this line have in common.

export const safetyCode = (at: Words) => at(61)

/** What this device can do, one bit for each. */
export const feature = (bit: number) => bits(50, bit).read
/** It measures its battery in volts, not in percent. */
export const countsVolts = feature(2)

export const workMode = (at: Words) => at(28)

export const onOff = { Disable: 0, Enable: 1 }

export const clockPlace = moment(high(27), low(27), high(26), low(26), high(25))

const secondPeriod = (at: Words) => at(41) === 1
export const chargePeriods = [
  time('ChargePeriodStartTime', 37),
  time('ChargePeriodEndTime', 38),
  time('AllowedDiscPeriodStartTime', 39),
  time('AllowedDiscPeriodEndTime', 40),
  divider('ChrgAndDischrgPeriod2'),
  choice('Function', 41, onOff),
  time('ChargePeriod2StartTime', 42, secondPeriod),
  time('ChargePeriod2EndTime', 43, secondPeriod),
  time('AllowedDiscPeriod2StartTime', 44, secondPeriod),
  time('AllowedDiscPeriod2EndTime', 45, secondPeriod),
]

export const minimumSoc = [
  choice('=Grid-Tied Min Set', 157, onOff, (at) => safetyCode(at) === 10),
  number('=Grid-Tied Min Soc', 158, '30 ~ 100 %', (at) => safetyCode(at) === 10 && at(157) === 1),
  number('MinSoc', 29, '10 ~ 100 %', (at) => at(157) !== 1),
]
