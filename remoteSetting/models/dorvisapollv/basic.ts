import { choice, clock, divider, is, number, password, section, time } from '../../../device/rows.ts'
import { chargePeriods, clockPlace, feature, minimumSoc, onOff, workMode } from './common.ts'

const languages = { English: 0, German: 1, French: 2, Polish: 3, Spanish: 4, Portuguese: 5, Italian: 6 }
const speaksGreek = feature(3)

export default [
  section('Datetime', [clock('Datetime', clockPlace)]),
  section('Language', [choice('Language', 46, (at) => (speaksGreek(at) ? { ...languages, Greek: 9 } : languages))]),
  section('EPSMute', [choice('Mute', 49, { No: 0, Yes: 1 })]),
  section('SelfUse', [
    ...minimumSoc,
    choice('Charge_from_grid', 30, onOff),
    number('=Charge Soc to', 31, '10 ~ 100 %', is(30, 1)),
  ]),
  section('FeedInPriority', [number('MinSoc', 32, '10 ~ 100 %'), number('Charge_battery_to', 33, '10 ~ 100 %')]),
  section('BackupMode', [number('MinSoc', 34, '15 ~ 100 %'), number('Charge_battery_to', 35, '30 ~ 100 %')]),
  section('ChrgAndDischrgPeriod', chargePeriods),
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
      number('=Charge Power Limits', 208, '0 ~ 60000 W', is(207, 1)),
      number('=MAX_SOC', 209, '10 ~ 100 %', is(207, 1)),
      divider('=Reserved_SOC'),
      number('=Reserved_SOC', 210, '10 ~ 100 %'),
    ],
    is(workMode, 4),
  ),
  section('UserPassword', [password('UserPassword', 79)]),
]
