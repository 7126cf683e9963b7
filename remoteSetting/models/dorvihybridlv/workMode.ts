import { number } from '../../../device/rows.ts'
import { inPercent, inVolts } from '../families/lowVoltage/common.ts'
import { workModeWith } from '../families/lowVoltage/workMode.ts'

export default workModeWith({
  modes: { Backup_Mode_DorviLV: 0, Self_Comsumption: 1, ForceTimeUse: 3 },
  firsts: { Self_Comsumption: 0, BatteryFirst: 1, LoadFirst: 2 },
  onOff: { OFF: 0, ON: 1 },
  returns: [
    number('Min_Voltage', 110, '40.0 ~ 60.0 V', inVolts),
    number('ReturnToSub', 310, '40.0 ~ 60.0 V', inVolts),
    number('ReturnToSbu', 311, '40.0 ~ 60.0 V', inVolts),
    number('ReturnToSub', 312, '10 ~ 100 %', inPercent),
    number('ReturnToSbu', 313, '10 ~ 100 %', inPercent),
  ],
})
