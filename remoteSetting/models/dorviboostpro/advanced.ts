import { is, numbers, section } from '../../../device/rows.ts'
import { advancedOf, exportSensors, userLimits } from '../families/older/advanced.ts'
import { byVoltage } from '../families/older/grid.ts'
import { modesBy } from '../families/older/powerFactor.ts'
import { own } from '../families/older/protocol.ts'
import { order } from './protocol.ts'

const standards = {
  '012345': [0, 1, 2, 6, 9, 22, 23, 24, 26, 27, 28, 29, 30, 45, 46],
  '0123': [7, 15],
  '01245': [21],
}

export default advancedOf({
  order,
  modes: modesBy(standards, '012'),
  exportControl: [...exportSensors, ...userLimits(548, 549, 550, is(own.exportControl, 1, 2))],
  own: [
    section('GeneralControl', userLimits(551, 552, 553)),
    section('Q(u)', [
      ...numbers('Voltage_Point', [557, 558, 559, 560], '115.0 ~ 312.0 V'),
      ...numbers('ReactivePower_Point', [561, 562, 563, 564], '0 ~ 60 %'),
    ]),
    section('puFunction', [
      ...byVoltage().rows,
      ...numbers('Voltage_Point', [565, 566], '115.0 ~ 312.0 V'),
      ...numbers('SetPuPower', [567, 568], '0 ~ 100 %'),
    ]),
  ],
})
