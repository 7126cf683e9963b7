import { choice, number, section } from '../../../device/rows.ts'

/**
 * Whether the inverter tends to feed in or to draw power while it follows the load, and on some devices by how much.
 */
export const gridBias = (reg: number, power?: number) =>
  section('PgridBiass', [
    choice('PgridBiass', reg, { Disable: 0, Grid_DorviG4: 1, INV_DorviG4: 2 }),
    ...(power === undefined ? [] : [number('PgridPower', power, '1 ~ 500 W')]),
  ])
