import { choice, divider, is, number, section, where } from '../../../device/rows.ts'
import { inPercent, inVolts } from './common.ts'
import workMode from './workMode.ts'

/** The everyday settings. */
export default [
  section('SystemSwitch', [choice('SystemSwitch', 72, { Off: 160, ON: 161 })]),
  ...workMode,
  section('Smart_Load', [
    choice('SmartLoadPort', 135, { '=None': 160, '=Load': 161, '=Generator': 162 }),
    ...where(is(135, 161), [
      divider('referenceBatteryVoltage', inVolts),
      number('ON', 137, '40.0 ~ 60.0 V', inVolts),
      number('OFF', 136, '40.0 ~ 60.0 V', inVolts),
      divider('referenceBatterySOC', inPercent),
      number('ON', 139, '10 ~ 100 %', inPercent),
      number('OFF', 138, '10 ~ 100 %', inPercent),
    ]),
  ]),
]
