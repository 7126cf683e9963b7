import type { Words } from '../../../device/places.ts'
import { assumed, choice, number, section, thenRead, time } from '../../../device/rows.ts'
import { onOff } from './common.ts'

const heated = (at: Words) => at(176) === 1
const leadAcid = (at: Words) => at(344) === 0
const lithium = (at: Words) => at(344) === 1

/** The line's documents name these settings, but not their registers. */
export default [
  section('BatteryChargeSource', [
    choice('BatteryChargeSource', 345, { '=PV Only': 0, '=PV Then Utility': 1, '=PV + Utility': 2 }),
  ]),
  section('BatteryHeating', [
    choice('BatteryHeating', 176, onOff),
    choice('HeatingLevel', 181, { low: 0, Middle: 1, High: 2 }, heated),
    time(['Start_Time', 1], 177, heated),
    time(['EndTime', 1], 178, heated),
    time(['Start_Time', 2], 179, heated),
    time(['EndTime', 2], 180, heated),
  ]),
  section('BatteryType', [
    thenRead(800, choice('BatteryType', 344, { Lead_Acid: 0, Lithium: 1 })),
    choice('BatteryBrand', 346, { '=User': 0 }, leadAcid),
    number('FloatChargeVoltage', 347, '40.0 ~ 60.0 V', leadAcid),
    number('AbsorptionVoltage', 348, '40.0 ~ 60.0 V', leadAcid),
    number('CutOffVoltage', 349, '40.0 ~ 60.0 V', leadAcid),
    number('MinDischargeVoltage', 353, '40.0 ~ 60.0 V', leadAcid),
    number('AlarmVoltage', 354, '40.0 ~ 60.0 V', leadAcid),
    number('RecoveryVoltage', 355, '40.0 ~ 60.0 V', leadAcid),
    number('MaxChargeCurrent', 350, '0 ~ 200 A', leadAcid),
    number('MaxDischargeCurrent', 351, '0 ~ 200 A', leadAcid),
    number('BatteryCapacity', 352, '0 ~ 2000 Ah', leadAcid),
    choice('BatteryBrand', 356, { '=Vexara-LV': 0 }, lithium),
    choice('BatteriesInParallel', 357, { '=None': 0, '=Parallel': 1 }, lithium),
    number('MinSoc', 358, '10 ~ 100 %', lithium),
    number('AlarmSoc', 359, '10 ~ 100 %', lithium),
    number('RecoverySoc', 360, '10 ~ 100 %', lithium),
    choice('ExtendedBattery', 187, onOff, lithium),
  ]),
].map(assumed)
