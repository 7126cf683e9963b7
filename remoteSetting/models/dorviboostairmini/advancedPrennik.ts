import { choice, is, number, section } from '../../../device/rows.ts'
import { onOff } from '../blocks/switched.ts'
import { advancedOf, userLimits } from '../families/older/advanced.ts'
import { modesBy } from '../families/older/powerFactor.ts'
import { own } from '../families/older/protocol.ts'
import { standards } from './advanced.ts'
import { exportControl } from './advancedPT.ts'
import { order } from './protocol.ts'

/** The prennik edition offers more of what the newer devices can do. */
export default advancedOf({
  order,
  modes: modesBy({ ...standards, '012345': [...standards['012345'], 45, 46] }, '012'),
  manner: { field: 'Data' },
  softStart: true,
  exportControl: [...exportControl, ...userLimits(355, 356, 99, is(own.exportControl, 1, 2))],
  own: [
    section('GridReconnection', [
      number('ReconnectionTime', 12, '0 ~ 1000 s'),
      choice('Region', 357, { '=Australia A': 1, '=Australia B': 2, '=Australia C': 3 }),
    ]),
    section('GeneralControl', userLimits(351, 352, 100)),
    section('Modbus', [choice('Modbus', 359, onOff), number('Address', 102, '1 ~ 255')]),
    section('EVCharger', [choice('EVCharger', 165, onOff)]),
    section('EmergStop', [choice('EmergStop', 362, onOff)]),
    section('ParallelSetting', [
      choice('ParallelSetting', 363, onOff),
      choice('Master_Slaver_Settings', 139, { '=Slave': 0, '=Master': 1 }),
      number('ParallelPower', 140, '0 ~ 60000 W'),
    ]),
  ],
})
