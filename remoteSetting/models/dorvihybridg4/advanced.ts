import { bits } from '../../../device/places.ts'
import { choice, command, guesses, is, numbers, section, where } from '../../../device/rows.ts'
import { ownPort, partnersBy } from '../blocks/communication.ts'
import { free } from '../blocks/registers.ts'
import { resets } from '../blocks/resets.ts'
import { onOff } from '../blocks/switched.ts'
import { advancedOf, modesBy, safetyCode } from '../families/singlePhase/advanced.ts'
import { byVoltage } from '../families/singlePhase/grid.ts'
import { has, mayHave } from './common.ts'

const reg = free(550)

export default advancedOf({
  modes: modesBy('0123456'),
  own: [
    byVoltage([
      choice('CurveSetting', 560, { '=a': 0, '=b': 1 }),
      ...numbers('SetPuPower', [167, 104, 168, 169], '0 ~ 100 %'),
    ]),
    ownPort(reg.named(), partnersBy(bits(50, 5), bits(50, 14))),
    ...where(has(6), [section('ConnectionCheck', [choice('ConnectionCheck', reg(), onOff)], is(safetyCode, 3, 14))]),
    section('ShutDown', [choice('ShutDown', reg(), onOff)]),
    section('HotStandby', [choice('HotStandby', 191, guesses({ Disable: 1, Enable: 0 }))], mayHave(7)),
    section(
      'PgridBiass',
      [choice('PgridBiass', 190, { Disable: 0, ...guesses({ Grid_DorviG4: 1, INV_DorviG4: 2 }) })],
      mayHave(6),
    ),
    resets(command('Reset_INV', 235, 1, (at) => has(2)(at) && at(safetyCode) !== 5)),
    section('BatteryChargesCar', [choice('BatteryChargesCar', 198, onOff)], mayHave(12)),
    section(
      'ARCCheck',
      [choice('Arc_Enable', 247, onOff), command('ARC_Clear', 248), command('ARC_SelfCheck', 249)],
      has(7),
    ),
  ],
  tested: [9],
})
