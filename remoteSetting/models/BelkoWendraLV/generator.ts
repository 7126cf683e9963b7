/*
 * Describes the section for an external generator, whose rows open up step by step. Everything
 * below the first choice needs register 160 to hold 162. The start method then decides between the
 * battery thresholds and the manual switch, and the unit of the battery's charge decides which
 * thresholds show.
 */
import { high, low } from '../../../device/places.ts'
import { choice, divider, guessed, is, number, section, time, where } from '../../../device/rows.ts'
import { switched } from '../blocks/switched.ts'
import { inPercent, inVolts, onOff } from './common.ts'

/**
 * The high byte of this register holds Manual_Ctrl, so a condition on the whole word would not
 * match.
 */
const startMethod = low(177)

/**
 * Paired rows share a register by halves, which works as no value exceeds 255. A duration of 30
 * and a frequency of 2 make 256 * 30 + 2 = 7682 in register 196.
 */
export default section('ExternalGen_belkoFALDELV', [
  choice('ExternalGen_belkoFALDELV', 160, { Disable: 160, ATSManualControl: guessed(161), DryContactControl: 162 }),
  ...where(is(160, 162), [
    number('Generator_rated_power', 175, '0 ~ 60000 W'),
    number('Min_Gen_Run_Power_dry', 176, '0 ~ 20000 W'),
    choice('Start_Gen_Method_belkoFALDELV', startMethod, {
      ReferenceBattery: 160,
      Immediately: guessed(161),
      ManualControl: 162,
    }),
    ...where(is(startMethod, 160), [
      number('Switch_On_Voltage', low(179), '40 ~ 60 V', inVolts),
      number('Switch_Off_Voltage', high(179), '40 ~ 60 V', inVolts),
      number('Switch_On_Soc', low(178), '20 ~ 100 %', inPercent),
      number('Switch_Off_Soc', high(178), '20 ~ 100 %', inPercent),
    ]),
    choice('Manual_Ctrl', high(177), { Off: guessed(160), ON: guessed(161) }, is(startMethod, 162)),
    number('Max_Run_Time', 180, '2 ~ 60000 Min'),
    number('Min_Rest_Time', 181, '1 ~ 60000 Min'),
    section('=Allow Work Period', [time('Allow_Work_Start_Time', 184), time('Allow_Work_End_Time', 185)]),
    section('=Charge Period', [
      choice('ChargeFromGen', 182, onOff),
      divider('=Charge Period1'),
      time('Charge_Start_Time', 186),
      time('Charge_End_Time', 187),
      divider(''),
      ...switched('Charge_Period2', low(183), [time('Charge_Start_Time2', 190), time('Charge_End_Time2', 191)], onOff),
    ]),
    section(
      'SelfTest_belkoFALDELV',
      switched(
        'SelfTest_belkoFALDELV',
        low(194),
        [
          number('Day_In_Week_belkoFALDELV', high(194), '1 ~ 7'),
          time('Start_Time_belkoFALDELV', 195),
          number('Duration', high(196), '10 ~ 60'),
          number('Frequency_belkoFALDELV', low(196), '1 ~ 8'),
        ],
        onOff,
      ),
    ),
  ]),
])
