import { asked, assumed, choice, is, number, section } from '../../../device/rows.ts'
import { gridStandards } from '../gridStandards.ts'
import { safetyCode } from './common.ts'
import { installation, protection, support } from './grid.ts'
import { everyMode, powerFactor } from './powerFactor.ts'

const sensors = { Disabled: 0, '=Meter': 1, '=CT': 2 }
const isLimited = is(335, 1, 2)

export const standard = assumed(
  section('SafetyCode', [asked({ field: 'Data' }, choice('SafetyCode', safetyCode, gridStandards(4)))]),
)

export const exportControl = [
  choice('ExportControl', 335, sensors),
  number('ExportLimit', 8, '0 ~ 60000 W', isLimited),
  choice('Meter_Direction', 175, { 'BelkoGRESHG2.Positive': 0, 'BelkoGRESHG2.Nesitive': 1 }, is(335, 1)),
]

export default [
  standard,
  ...protection,
  assumed(section('GridConnection', [number('TStart', 11, '0 ~ 1000 s')])),
  powerFactor(everyMode, { field: 'Data' }),
  ...support,
  assumed(section('ExportControl', exportControl)),
  ...installation,
]
