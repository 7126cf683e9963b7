import { assumed, choice, disabled, is, number, section, time, where } from '../../../device/rows.ts'
import { chargePeriods, minimumSoc, offOn, onOff, workMode } from './common.ts'

const modes = { SelfUse: 0, FeedInPriority: 1, BackupMode: 2, Manual: 3, PeakShaving: 4, Schedule: disabled(5) }

/** The everyday settings: what the device does with its battery, and with the load at its dry contact. */
export default [
  section('WorkMode', [
    choice('WorkMode', workMode, modes),
    // The register of its sister lines.
    assumed(choice('ManualMode', 36, { StopChrgDischrg: 0, ForcedCharge: 1, ForcedDischarge: 2 }, is(workMode, 3))),
    ...minimumSoc,
    choice('Charge_from_grid', 30, onOff),
    choice('=ChargeFromGrid', 207, onOff, is(workMode, 4)),
  ]),
  section('ChrgAndDischrgPeriod', chargePeriods),
  section('DryContact', [
    choice('DryContact', 138, { Load_Management: 0, '=Generator Control': 1 }),
    choice('Load_Management', 151, { Disable: 0, Manual: 1, SmartSave: 2 }, is(138, 0)),
    ...where(is(138, 0), [
      section('Manual', [choice('Manual', 139, offOn)], is(151, 1)),
      section(
        'SmartSave',
        [
          number('FeedinOnPower', 140, '0 ~ 60000 W'),
          number('ConsumeOffPower', 142, '0 ~ 60000 W'),
          number('SwitchOffSoc', 143, '10 ~ 100 %'),
          number('MinimumPerOnSignal', 144, '0 ~ 1440 min'),
          number('MaximumPerDayOn', 145, '0 ~ 1440 min'),
          choice('WorkSchedule', 146, onOff),
          time('Start_Time', 147, is(146, 1)),
          time('StopTime', 148, is(146, 1)),
        ],
        is(151, 2),
      ),
    ]),
  ]),
]
