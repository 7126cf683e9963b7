import { assumed, choice, is, number, section } from '../../../device/rows.ts'
import { onOff } from './common.ts'
import { exportControl, standard } from './advancedPT.ts'
import { installation, protection, support } from './grid.ts'
import { modesUnder, powerFactor } from './powerFactor.ts'

/** The prennik edition offers more of what the newer devices can do. */
export default [
  standard,
  ...protection,
  assumed(
    section('GridConnection', [
      number('TStart', 11, '0 ~ 1000 s'),
      number('ReconnectionTime', 12, '0 ~ 1000 s'),
      choice('Region', 357, { '=Australia A': 1, '=Australia B': 2, '=Australia C': 3 }),
    ]),
  ),
  powerFactor(modesUnder(45, 46), { field: 'Data' }),
  ...support,
  ...[
    section('ExportControl', [
      ...exportControl,
      choice('SoftLimit', 355, onOff, is(335, 1, 2)),
      choice('HardLimit', 356, onOff, is(335, 1, 2)),
      number('UserLimit', 99, '0 ~ 60000 W', is(335, 1)),
    ]),
    section('GeneralControl', [
      choice('SoftLimit', 351, onOff),
      choice('HardLimit', 352, onOff),
      number('UserLimit', 100, '0 ~ 60000 W'),
    ]),
    section('Modbus', [choice('Modbus', 359, onOff), number('Address', 102, '1 ~ 255')]),
    section('EVCharger', [choice('EVCharger', 165, onOff)]),
    section('EmergStop', [choice('EmergStop', 362, onOff)]),
    section('ParallelSetting', [
      choice('ParallelSetting', 363, onOff),
      choice('Master_Slaver_Settings', 139, { '=Slave': 0, '=Master': 1 }),
      number('ParallelPower', 140, '0 ~ 60000 W'),
    ]),
  ].map(assumed),
  ...installation,
]
