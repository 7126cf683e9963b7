import { high, low } from '../../../device/places.ts'
import { choice, divider, guessed, number, section, time, where, type Condition } from '../../../device/rows.ts'
import { inPercent, inVolts, onOff } from './common.ts'

const byDryContact: Condition = (at) => at(160) === 162
const startMethod = low(177)
const secondPeriod = low(183)
const testRun = low(194)

export default section('ExternalGen_belkoFALDELV', [
  choice('ExternalGen_belkoFALDELV', 160, { Disable: 160, ATSManualControl: guessed(161), DryContactControl: 162 }),
  ...where(byDryContact, [
    number('Generator_rated_power', 175, '0 ~ 60000 W'),
    number('Min_Gen_Run_Power_dry', 176, '0 ~ 20000 W'),
    choice('Start_Gen_Method_belkoFALDELV', startMethod, {
      ReferenceBattery: 160,
      Immediately: guessed(161),
      ManualControl: 162,
    }),
    ...where(
      (at) => startMethod.read(at) === 160,
      [
        number('Switch_On_Voltage', low(179), '40 ~ 60 V', inVolts),
        number('Switch_Off_Voltage', high(179), '40 ~ 60 V', inVolts),
        number('Switch_On_Soc', low(178), '20 ~ 100 %', inPercent),
        number('Switch_Off_Soc', high(178), '20 ~ 100 %', inPercent),
      ],
    ),
    choice('Manual_Ctrl', high(177), { Off: guessed(160), ON: guessed(161) }, (at) => startMethod.read(at) === 162),
    number('Max_Run_Time', 180, '2 ~ 60000 Min'),
    number('Min_Rest_Time', 181, '1 ~ 60000 Min'),
    section('=Allow Work Period', [time('Allow_Work_Start_Time', 184), time('Allow_Work_End_Time', 185)]),
    section('=Charge Period', [
      choice('ChargeFromGen', 182, onOff),
      divider('=Charge Period1'),
      time('Charge_Start_Time', 186),
      time('Charge_End_Time', 187),
      divider(''),
      choice('Charge_Period2', secondPeriod, onOff),
      ...where((at) => secondPeriod.read(at) === 161, [time('Charge_Start_Time2', 190), time('Charge_End_Time2', 191)]),
    ]),
    section('SelfTest_belkoFALDELV', [
      choice('SelfTest_belkoFALDELV', testRun, onOff),
      ...where(
        (at) => testRun.read(at) === 161,
        [
          number('Day_In_Week_belkoFALDELV', high(194), '1 ~ 7'),
          time('Start_Time_belkoFALDELV', 195),
          number('Duration', high(196), '10 ~ 60'),
          number('Frequency_belkoFALDELV', low(196), '1 ~ 8'),
        ],
      ),
    ]),
  ]),
])
