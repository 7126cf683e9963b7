import { assumed, choice, is, number, section } from '../../../device/rows.ts'
import { gridStandards } from '../gridStandards.ts'
import { onOff, safetyCode } from './common.ts'
import { installation, protection, support } from './grid.ts'
import { modesUnder, powerFactor } from './powerFactor.ts'

export default [
  section('SafetyCode', [choice('SafetyCode', safetyCode, gridStandards(4))]),
  ...protection,
  assumed(section('GridConnection', [number('TStart', 11, '0 ~ 1000 s')])),
  powerFactor(modesUnder(), { untyped: true }),
  ...support,
  assumed(
    section('ExportControl', [
      choice('ExportControl', 335, onOff),
      number('ExportLimit', 8, '0 ~ 60000 W', is(335, 1)),
    ]),
  ),
  ...installation,
]
