/*
 * Describes the work mode and the rows that belong to it, followed by the battery's periods.
 * Whether the device is off the grid decides which modes can be chosen; the mode then decides
 * which rows follow, and the unit of the battery's charge whether they speak of volts or percent.
 */
import { choice, is, number, section, where, type Row } from '../../../device/rows.ts'
import { inPercent, inVolts, isOffGrid, onOff } from './common.ts'
import periods from './periods.ts'

const onGridModes = { SelfUse: 160, BackupMode: 161, ManualMode: 162 }
/**
 * ManualMode has code 162 in both tables, so the battery power row below depends on the mode
 * alone.
 */
const offGridModes = { Sub_Mode: 176, Sbu_Mode: 177, Mks_Mode: 178, DorviLV_Time_of_Use: 179, ManualMode: 162 }

const mode = 71
/**
 * Both conditions have to hold. Mode 160 on the grid with a battery in volts shows registers 142
 * and 143, and 145 once 143 holds 161. With neither unit, no row is left beside the mode.
 */
const onGrid = (code: number, rows: Row[]) => where((at) => !isOffGrid(at), where(is(mode, code), rows))
/**
 * A mode code left over from the other side opens nothing: 177 on the grid matches no group.
 */
const offGrid = (code: number, rows: Row[]) => where(isOffGrid, where(is(mode, code), rows))

/** What the device does with its battery. */
export default [
  section('WorkMode', [
    choice('WorkMode', mode, (at) => (isOffGrid(at) ? offGridModes : onGridModes)),

    ...onGrid(160, [
      number('Min_Voltage', 142, '40.0 ~ 60.0 V', inVolts),
      number('Min_Soc', 141, '10 ~ 100 %', inPercent),
      choice('Charge_From_Grid', 143, onOff, (at) => inVolts(at) || inPercent(at)),
      ...where(is(143, 161), [
        number('Charge_Battery_To', 145, '40.0 ~ 60.0 V', inVolts),
        number('Charge_Battery_To_Vol', 144, '10 ~ 100 %', inPercent),
      ]),
    ]),

    ...onGrid(161, [
      number('Min_Voltage', 147, '40.0 ~ 60.0 V', inVolts),
      number('Charge_Battery_To', 149, '40.0 ~ 60.0 V', inVolts),
      number('Min_Soc', 146, '30 ~ 100 %', inPercent),
      number('Charge_Battery_To_Vol', 148, '30 ~ 100 %', inPercent),
    ]),

    ...offGrid(177, [
      number('ReturnToUtilityVoltage', 101, '40.0 ~ 60.0 V', inVolts),
      number('ReturnToBatteryVoltage', 102, '40.0 ~ 60.0 V', inVolts),
      choice('Belko_FALDE_LV_Charge_To_Full', 202, onOff, inVolts),
      number('ReturnToUtilitySOC', 103, '10 ~ 100 %', inPercent),
      number('ReturnToBatterySOC', 104, '50 ~ 100 %', inPercent),
    ]),

    ...offGrid(178, [
      number('Belko_FALDE_LV_Return_to_SUB_Mode', 203, '40.0 ~ 56.0 V', inVolts),
      number('Belko_FALDE_LV_Return_to_SBU_Mode', 204, '42.0 ~ 58.0 V', inVolts),
      number('Belko_FALDE_LV_Return_to_SUB_SOC_Mode', 205, '10 ~ 80 %', inPercent),
      number('Belko_FALDE_LV_Return_to_SBU_SOC_Mode', 206, '20 ~ 100 %', inPercent),
    ]),

    number('Battery_ChrgDischrg_Power', 140, '-15000 ~ 15000 W', is(mode, 162)),
  ]),
  ...periods,
]
