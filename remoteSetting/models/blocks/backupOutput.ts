import { choice, measured, number, section, type Row } from '../../../device/rows.ts'
import { onOff } from './switched.ts'

/** What the inverter does while the grid is away. */
export const backupOutput = (
  reg: Record<'frequency' | 'minSoc' | 'leave' | 'super', number>,
  more: Row[] = [],
  first: Row[] = [],
) =>
  section('EPS_setting', [
    ...first,
    measured('Hz', choice('Frequency', reg.frequency, { '=50': 0, '=60': 1 })),
    number('MinSoc', reg.minSoc, '10 ~ 25 %'),
    number('MinESCSOC', reg.leave, '15 ~ 100 %'),
    choice('SuperBackup', reg.super, onOff),
    ...more,
  ])
