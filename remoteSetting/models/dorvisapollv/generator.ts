import { choice, divider, is, number, section, time, where } from '../../../device/rows.ts'
import { switched } from '../blocks/switched.ts'
import { inPercent, inVolts, notInPercent } from './common.ts'

const atOwnPort = { Disable: 0, ManualControl: 1, DryContactControl: 2 }
const atGridPort = { Disable: 0, ATSManualControl: 1, DryContactControl: 2 }

/** Three periods in which the battery is charged whatever the work mode says, seven registers each. */
const forcedCharge = [1, 2, 3].flatMap((period) => {
  const first = 272 + 7 * (period - 1)
  return [
    divider(['ForcedChargePeriod', period]),
    ...switched(['ForcedChargePeriod', period], first, [
      time(['Start_Time', period], first + 1),
      time(['EndTime', period], first + 2),
      ...switched('ChargeFromGen', first + 3, [
        number('MaxChargePower', first + 4, '0 ~ 8000 W'),
        number('Charge_battery_to', first + 5, '10 ~ 100', inPercent),
        number('Charge_battery_to', first + 6, '40.0 ~ 60.0', notInPercent),
      ]),
    ]),
  ]
})

const allowedDischarge = [1, 2, 3].flatMap((period) => [
  divider(['AllowedDischargePeriod', period]),
  time(['Start_Time', period], 291 + 2 * period),
  time(['EndTime', period], 292 + 2 * period),
])

/** A generator that helps out when the battery runs low. */
export default section('GeneratorFunction', [
  choice('GeneratorPortSelect', 241, { '=Gen Port': 0, '=Grid Port': 1 }),
  choice('Function_Select', 173, (at) => (at(241) === 1 ? atGridPort : atOwnPort)),
  number('GENRatedPower', 174, '0 ~ 60000 W'),
  number('GenMinPower', 149, '0 ~ 60000 W'),
  ...where(is(173, 2), [
    section('Start_Gen_Method', [
      number('Switch_on_SoC', 96, '0 ~ 100 %', inPercent),
      number('Switch_off_SoC', 98, '0 ~ 100 %', inPercent),
      number('Switch_On_Voltage', 242, '40.0 ~ 65.0 V', inVolts),
      number('Switch_Off_Voltage', 243, '40.0 ~ 65.0 V', inVolts),
      choice('Immediately', 60, { Off: 0, ON: 1 }),
    ]),
    number('MaxRunTime', 107, '0 ~ 60000 Min'),
    number('MinRestTime', 108, '0 ~ 60000 Min'),
    section('AllowWork', [time('Start_Time', 195), time('StopTime', 196)]),
  ]),
  section('ChargeDischargePeriod', [
    section('ForcedChargePeriod', forcedCharge),
    section('AllowedDischargePeriod', allowedDischarge),
  ]),
])
