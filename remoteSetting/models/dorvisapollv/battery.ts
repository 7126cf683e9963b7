import { choice, is, number, section, thenRead, where } from '../../../device/rows.ts'
import { batteryHeating } from '../blocks/batteryHeating.ts'
import { onOff } from '../blocks/switched.ts'

/** Their registers are unknown. */
export default [
  section('BatteryChargeSource', [
    choice('BatteryChargeSource', 345, { '=PV Only': 0, '=PV Then Utility': 1, '=PV + Utility': 2 }),
  ]),
  batteryHeating({ on: 176, periods: 177, level: 181 }),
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
]
