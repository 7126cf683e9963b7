import { scaled, signed } from '../../../../device/places.ts'
import { choice, is, number, section, show, unsaved, where, type Section } from '../../../../device/rows.ts'
import {
  batteryKind,
  batteryKinds,
  batteryModel,
  exports,
  inPercent,
  inVolts,
  isLithium,
  leadAcidModels,
  lithiumModels,
  safetyCode,
  sources,
} from './common.ts'

/** Installers find it among the advanced settings, too. */
export const batteryType = section('BatteryType', [
  choice('BatteryType', batteryKind, batteryKinds),
  choice('BatteryBrand', batteryModel, lithiumModels, isLithium),
  choice('BatteryBrand', batteryModel, leadAcidModels, (at) => at(safetyCode) === 24 && batteryKind.read(at) === 2),
  choice('BatteriesInParallel', 150, { '=Converge': 0, '=Alone': 1 }),
  number('BatteryCapacity', 86, '0 ~ 2000 Ah'),
  choice('ChargeSource', 111, sources),
  number('MaxUtilityGenChargeCurrent', 98, '0 ~ 300 A'),
  number('MaxChargeCurrent', 106, '0 ~ 300 A'),
  number('MaxDischargeCurrent', 107, '0 ~ 300 A'),
  number('MinDischargeVoltage', 110, '40.0 ~ 60.0 V', inVolts),
  number('MaxChargeVoltage', 109, '40.0 ~ 60.0 V', inVolts),
  number('FloatChargeVoltage', 113, '40.0 ~ 60.0 V', inVolts),
  number('OnGridChargeUntil', 245, '10 ~ 100 %', inPercent),
  show('BatteriesOnline', 83),
  show('TotalCapacity', 271, 'Ah'),
  show('RatedVoltage', scaled(10, 272), 'V'),
])

/** The everyday settings. */
export const everyday = (workMode: Section[]) => [
  section('SystemSwitch', [choice('SystemSwitch', 70, { OFF: 174, ON: 175 })]),
  ...workMode,
  section('ExportControl', [
    choice('ExportControl', exports, { ZeroExport: 0, Export: unsaved(1) }),
    number('ExportLimit', signed(71), '1 ~ 15000 W', (at) => exports.read(at) === 1),
    number('PgridPower', 165, '0 ~ 500 W'),
  ]),
  section('Smart_Load', [
    choice('Smart_Load', 114, { '=None': 0, Smart_Load: 1, Gen: 2 }),
    ...where(is(114, 1), [
      number('OFF', 136, '40.0 ~ 60.0 V', inVolts),
      number('ON', 138, '40.0 ~ 60.0 V', inVolts),
      number('OFF', 148, '0 ~ 100 %', inPercent),
      number('ON', 149, '0 ~ 100 %', inPercent),
    ]),
  ]),
  batteryType,
]
