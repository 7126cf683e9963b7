import { is, number, section, where, type Row } from '../../../device/rows.ts'
import { switched } from './switched.ts'

interface Registers {
  /** The first of seven in turn. */
  first: number
  /** Whether there is a minimum of its own on the grid, and which: some grid standards ask for it. */
  gridTied: number
  safety: number
}

/** How far the battery is emptied by the house. */
export const minimumSoc = ({ first, gridTied, safety }: Registers): Row[] => [
  ...where(
    is(safety, 10),
    switched('=Grid-Tied Min Set', gridTied, [number('=Grid-Tied Min Soc', gridTied + 1, '30 ~ 100 %')]),
  ),
  number('MinSoc', first, '10 ~ 100 %', (at) => at(gridTied) !== 1),
]

/** How far the battery is emptied and filled in each work mode. */
export const socLimits = ({ first, ...others }: Registers) => [
  section('SelfUse', [
    ...minimumSoc({ first, ...others }),
    ...switched('Charge_from_grid', first + 1, [number('=Charge Soc to', first + 2, '10 ~ 100 %')]),
  ]),
  section('FeedInPriority', [
    number('MinSoc', first + 3, '10 ~ 100 %'),
    number('Charge_battery_to', first + 4, '10 ~ 100 %'),
  ]),
  section('BackupMode', [
    number('MinSoc', first + 5, '15 ~ 100 %'),
    number('Charge_battery_to', first + 6, '30 ~ 100 %'),
  ]),
]
