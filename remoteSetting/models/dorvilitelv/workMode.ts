import { number } from '../../../device/rows.ts'
import { inPercent, inVolts } from '../families/lowVoltage/common.ts'
import { workModeWith } from '../families/lowVoltage/workMode.ts'

export default workModeWith({
  modes: { Backup_Mode_DorviLV: 0, Self_Comsumption: 1, DorviLV_Time_of_Use: 3 },
  firsts: { SelfConsumption: 0, BatteryFirst: 1, LoadFirst: 2 },
  onOff: { Disable: 0, Enable_dorvig4: 1 },
  returns: [
    number('ReturnToSub', 310, '40.0 ~ 60.0 V', inVolts),
    number('ReturnToSbu', 311, '40.0 ~ 60.0 V', inVolts),
    number('ReturnToSbu', 313, '10 ~ 100 %', inPercent),
  ],
})
