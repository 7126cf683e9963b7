/*
 * Builds the work mode section and the charge and discharge periods for lines that differ in their
 * options. The caller passes those options and some closing rows, while the registers are fixed
 * here. The periods show only in mode 3, and the battery's model picks between limits in volts and
 * in percent.
 */
import { hourHigh } from '../../../../device/places.ts'
import { choice, divider, is, number, section, time, where, type Options, type Row } from '../../../../device/rows.ts'
import { inPercent, inVolts, sources } from './common.ts'

const workMode = 28
const byTime = is(workMode, 3)

/**
 * Takes six registers in a row, so the three periods start at 321, 327 and 333. A seventh row
 * would run into the next period.
 */
const charging = (index: number, first: number): Row[] => [
  divider(`Charge_Period_V${index}`),
  time('Start_Time', hourHigh(first)),
  time('StopTime', hourHigh(first + 1)),
  choice('ChargeSource', first + 2, sources),
  number('ChargeUntil', first + 3, '40.0 ~ 60.0 V', inVolts),
  number('ChargeUntil', first + 4, '10 ~ 100 %', inPercent),
  number('MaxChargePower', first + 5, '0 ~ 15000 W'),
]

/**
 * Takes five registers, one fewer than charging because it has no source: 341 to 345, then 346 and
 * 351 start the next periods.
 */
const discharging = (index: number, first: number): Row[] => [
  divider(`Discharge_Period_P${index}`),
  time('Start_Time', hourHigh(first)),
  time('StopTime', hourHigh(first + 1)),
  number('DischargeUntil', first + 2, '40.0 ~ 60.0 V', inVolts),
  number('DischargeUntil', first + 3, '5 ~ 100 %', inPercent),
  number('MaxDischargePower', first + 4, '0 ~ 15000 W'),
]

/**
 * What a line has to bring along; the caller's rows close the work mode section.
 */
interface Own {
  modes: Options
  firsts: Options
  onOff: Options
  /** How the line says when it goes back to another source. */
  returns: Row[]
}

/** These registers are guesses: from 301 on they are free on both lines. */
export const workModeWith = ({ modes, firsts, onOff, returns }: Own) => [
  section('WorkMode', [
    choice('WorkMode', workMode, modes),
    number('OnGridMinSoc', 301, '10 ~ 100 %', inPercent),
    choice('BatteryOrLoadFirst', 302, firsts),
    choice('ChargeToFull', 303, onOff),
    ...where(inVolts, [
      number('ReturnToUtilityVoltage', 304, '40.0 ~ 60.0 V'),
      number('ReturnToBatteryVoltage', 305, '40.0 ~ 60.0 V'),
      number('Battery_Stop_Discharge_Voltage', 306, '40.0 ~ 60.0 V'),
    ]),
    ...where(inPercent, [
      number('ReturnToUtilitySOC', 307, '10 ~ 100 %'),
      number('ReturnToBatterySOC', 308, '10 ~ 100 %'),
      number('Battery_Stop_Discharge_SOC', 309, '5 ~ 100 %'),
    ]),
    ...returns,
  ]),
  section('Charge_Period', [...charging(1, 321), ...charging(2, 327), ...charging(3, 333)], byTime),
  section('Load_Discharge_Period', [...discharging(1, 341), ...discharging(2, 346), ...discharging(3, 351)], byTime),
]
