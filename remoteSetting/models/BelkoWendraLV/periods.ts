/*
 * Lists the battery's time periods, shared by the basic page and the work mode page. Off the grid,
 * the charge and discharge sections show in the time-of-use mode and no section in the others.
 * When register 201 holds anything but 160, the periods from register 150 on show instead,
 * whatever the mode.
 */
import type { Words } from '../../../device/places.ts'
import { choice, divider, number, section, time } from '../../../device/rows.ts'
import { chargePeriods } from '../blocks/chargePeriods.ts'
import { inPercent, inVolts, isOffGrid, onOff } from './common.ts'

/**
 * One table for all three charge periods, so that a code means the same source in each.
 */
const sources = { OnlyPV: 160, PV_Then_Grid: 162, PV_Grid: 163 }

/**
 * Both conditions are needed: with 179 left in register 71 on the grid, these sections must stay
 * hidden.
 */
const byTime = (at: Words) => isOffGrid(at) && at(71) === 179

/** When the battery is charged and discharged. */
export default [
  section(
    'Charge_Period',
    [
      divider('Charge_Period_V1'),
      time('Charge_Start_Time_V1', 105),
      time('Charge_End_Time_V1', 106),
      choice('V1_Charge_Source', 107, sources),
      divider('Charge_Period_V2'),
      time('Charge_Start_Time_V2', 108),
      time('Charge_End_Time_V2', 109),
      choice('V2_Charge_Source', 110, sources),
      divider('Charge_Period_V3'),
      time('Charge_Start_Time_V3', 111),
      time('Charge_End_Time_V3', 112),
      choice('V3_Charge_Source', 113, sources),
    ],
    byTime,
  ),
  section(
    'Load_Discharge_Period',
    [
      divider('Discharge_Period_P1'),
      time('Discharge_Start_Time_P1', 114),
      time('Discharge_End_Time_P1', 115),
      divider('Discharge_Period_P2'),
      time('Discharge_Start_Time_P2', 116),
      time('Discharge_End_Time_P2', 117),
      divider('Discharge_Period_P3'),
      time('Discharge_Start_Time_P3', 118),
      time('Discharge_End_Time_P3', 119),
      number('Battery_Stop_Discharge_Voltage', 120, '40.0 ~ 60.0 V', inVolts),
      number('Battery_Stop_Discharge_SOC', 121, '5 ~ 100 %', inPercent),
    ],
    byTime,
  ),
  section('ChrgAndDischrgPeriod', chargePeriods(150, onOff), (at) => !isOffGrid(at)),
]
