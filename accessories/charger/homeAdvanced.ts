import {
  asking,
  choice,
  command,
  number,
  section,
  summed,
  thenRead,
  together,
  type Condition,
} from '../../device/rows.ts'
import { japanese, phase } from './facts.ts'
import { onOff, phases, scenes, shares } from './lists.ts'

const ordinary: Condition = (at) => at(28) !== 1 && at(japanese) !== 1

export default [
  section('Application_scene', [choice('Application_scene', 28, scenes)]),
  summed(
    (at) => `=${at(7)}-${at(6)} V`,
    section('Alarm_setting', [
      number('OvervoltageLimit', 6, '260 ~ 300 V'),
      number('UndervoltageLimit', 7, '80 ~ 160 V'),
    ]),
  ),
  section(
    'Random_charging_delay',
    [together('', [number('Delay', 39, '600 ~ 1800 s'), choice('Random_charging_delay', 38, onOff)])],
    ordinary,
  ),
  section(
    'Three_phase_imbalance',
    [
      together('', [
        choice('Phase', 70, phases),
        number('Power', 71, '1300 ~ 7200 W'),
        choice('Three_phase_imbalance', 72, onOff),
      ]),
    ],
    (at) => ordinary(at, at) && at(phase) === 0,
  ),
  section('Reset', [
    thenRead(5000, asking('RestoreFactoryConfirm', command('RestoreFactory', 19))),
    asking('ResetChargerConfirm', command('EVChargerReset', 22)),
  ]),
  section('Parallel_setting', [
    together('', [
      choice('Parallel_setting', 76, onOff),
      choice('evMaster', 77, shares),
      choice('evSlave', 78, shares),
    ]),
  ]),
]
