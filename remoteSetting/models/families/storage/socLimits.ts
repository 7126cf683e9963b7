import { is, number, section, where } from '../../../../device/rows.ts'
import { switched } from '../../blocks/switched.ts'

const onGrid = 157

/** How far the battery is emptied by the house. One grid standard asks for a minimum of its own on the grid. */
export const minimumSoc = [
  ...where(is(61, 10), switched('=Grid-Tied Min Set', onGrid, [number('=Grid-Tied Min Soc', 158, '30 ~ 100 %')])),
  number('MinSoc', 29, '10 ~ 100 %', (at) => at(onGrid) !== 1),
]

/** How far the battery is emptied and filled in each work mode. */
export const socLimits = [
  section('SelfUse', [
    ...minimumSoc,
    ...switched('Charge_from_grid', 30, [number('=Charge Soc to', 31, '10 ~ 100 %')]),
  ]),
  section('FeedInPriority', [number('MinSoc', 32, '10 ~ 100 %'), number('Charge_battery_to', 33, '10 ~ 100 %')]),
  section('BackupMode', [number('MinSoc', 34, '15 ~ 100 %'), number('Charge_battery_to', 35, '30 ~ 100 %')]),
]
