import { choice, number, section } from '../../../device/rows.ts'

/** Which way the inverter leans while it follows the house, and on some devices how far. */
export const gridBias = (reg: number, power?: number) =>
  section('PgridBiass', [
    choice('PgridBiass', reg, { Disable: 0, Grid_DorviG4: 1, INV_DorviG4: 2 }),
    ...(power === undefined ? [] : [number('PgridPower', power, '1 ~ 500 W')]),
  ])
