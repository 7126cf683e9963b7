import { choice, clock, divider, number, password, section, time } from '../../../device/rows.ts'
import { clockPlace, feature, onOff, safetyCode } from './common.ts'

const languages = { English: 0, German: 1, French: 2, Polish: 3, Spanish: 4, Portuguese: 5, Italian: 6 }
const speaksGreek = feature(3)

export default [
  section('Datetime', [clock('', clockPlace)]),
  section('Language', [choice('Language', 46, (at) => (speaksGreek(at) ? { ...languages, Greek: 9 } : languages))]),
  section('EPSMute', [choice('Mute', 49, { No: 0, Yes: 1 })]),
  section('SelfUse', [
    choice('=Grid-Tied Min Set', 157, onOff, (at) => safetyCode(at) === 10),
    number('=Grid-Tied Min Soc', 158, '30 ~ 100 %', (at) => safetyCode(at) === 10 && at(157) === 1),
    number('MinSoc', 29, '10 ~ 100 %', (at) => at(157) !== 1),
    choice('Charge_from_grid', 30, onOff),
    number('=Charge Soc to', 31, '10 ~ 100 %', (at) => at(30) === 1),
  ]),
  section('FeedInPriority', [number('MinSoc', 32, '10 ~ 100 %'), number('Charge_battery_to', 33, '10 ~ 100 %')]),
  section('BackupMode', [number('MinSoc', 34, '15 ~ 100 %'), number('Charge_battery_to', 35, '30 ~ 100 %')]),
  section('ChrgAndDischrgPeriod', [
    time('ChargePeriodStartTime', 37),
    time('ChargePeriodEndTime', 38),
    time('AllowedDiscPeriodStartTime', 39),
    time('AllowedDiscPeriodEndTime', 40),
    divider('ChrgAndDischrgPeriod2'),
    choice('Function', 41, onOff),
    time('ChargePeriod2StartTime', 42, (at) => at(41) === 1),
    time('ChargePeriod2EndTime', 43, (at) => at(41) === 1),
    time('AllowedDiscPeriod2StartTime', 44, (at) => at(41) === 1),
    time('AllowedDiscPeriod2EndTime', 45, (at) => at(41) === 1),
  ]),
  section(
    'PeakShaving',
    [
      divider('DischgPeriod1'),
      time(['Shaving Start Time ', 1], 201),
      time(['Shaving End Time ', 1], 202),
      number('=PeakLimits1', 205, '0 ~ 60000 W'),
      divider('DischgPeriod2'),
      time(['Shaving Start Time ', 2], 203),
      time(['Shaving End Time ', 2], 204),
      number('=PeakLimits2', 206, '0 ~ 60000 W'),
      divider('=ChargeFromGrid'),
      choice('=ChargeFromGrid', 207, onOff),
      number('=Charge Power Limits', 208, '0 ~ 60000 W', (at) => at(207) === 1),
      number('=MAX_SOC', 209, '10 ~ 100 %', (at) => at(207) === 1),
      divider('=Reserved_SOC'),
      number('=Reserved_SOC', 210, '10 ~ 100 %'),
    ],
    (at) => at(28) === 4,
  ),
  section('UserPassword', [password('', 79)]),
]
