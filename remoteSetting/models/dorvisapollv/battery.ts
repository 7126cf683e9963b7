import { assumed, choice, is, number, section, thenRead, time, where } from '../../../device/rows.ts'
import { onOff } from './common.ts'

/** The line's documents name these settings, but not their registers. */
export default [
  section('BatteryChargeSource', [
    choice('BatteryChargeSource', 345, { '=PV Only': 0, '=PV Then Utility': 1, '=PV + Utility': 2 }),
  ]),
  section('BatteryHeating', [
    choice('BatteryHeating', 176, onOff),
    ...where(is(176, 1), [
      choice('HeatingLevel', 181, { low: 0, Middle: 1, High: 2 }),
      time(['Start_Time', 1], 177),
      time(['EndTime', 1], 178),
      time(['Start_Time', 2], 179),
      time(['EndTime', 2], 180),
    ]),
  ]),
  section('BatteryType', [
    thenRead(800, choice('BatteryType', 344, { Lead_Acid: 0, Lithium: 1 })),
    ...where(is(344, 0), [
      choice('BatteryBrand', 346, { '=User': 0 }),
      number('FloatChargeVoltage', 347, '40.0 ~ 60.0 V'),
      number('AbsorptionVoltage', 348, '40.0 ~ 60.0 V'),
      number('CutOffVoltage', 349, '40.0 ~ 60.0 V'),
      number('MinDischargeVoltage', 353, '40.0 ~ 60.0 V'),
      number('AlarmVoltage', 354, '40.0 ~ 60.0 V'),
      number('RecoveryVoltage', 355, '40.0 ~ 60.0 V'),
      number('MaxChargeCurrent', 350, '0 ~ 200 A'),
      number('MaxDischargeCurrent', 351, '0 ~ 200 A'),
      number('BatteryCapacity', 352, '0 ~ 2000 Ah'),
    ]),
    ...where(is(344, 1), [
      choice('BatteryBrand', 356, { '=Vexara-LV': 0 }),
      choice('BatteriesInParallel', 357, { '=None': 0, '=Parallel': 1 }),
      number('MinSoc', 358, '10 ~ 100 %'),
      number('AlarmSoc', 359, '10 ~ 100 %'),
      number('RecoverySoc', 360, '10 ~ 100 %'),
      choice('ExtendedBattery', 187, onOff),
    ]),
  ]),
].map(assumed)
