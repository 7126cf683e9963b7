import { choice, divider, measured, number, section } from '../../../device/rows.ts'
import { onOff, switched } from './switched.ts'

const directions = { Positive: 0, '=Negative': 1 }

type Registers = Record<'kind' | 'first' | 'second' | 'firstWay' | 'secondWay' | 'check' | 'cyclic', number>

/**
 * What measures the power at the grid: a meter or current transformers. `more` are registers that only some devices
 * have.
 */
export const meters = (
  reg: Registers,
  more?: Record<'inUse' | 'rating', number>,
  codes: Record<string, number> = { Meter: 0, '=CT': 1 },
) => {
  const addresses = [
    // Hidden only after the next read.
    number('Meter1ID', reg.first, '1 ~ 200', (_, asRead) => asRead(reg.kind) !== codes['=CT']),
    number('Meter2ID', reg.second, '1 ~ 200'),
  ]
  return section('MeterCTSettings', [
    choice('ModeSelect', reg.kind, codes),
    ...(more ? switched('MeterInUse', more.inUse, addresses) : addresses),
    choice('Meter/CT1_Direction', reg.firstWay, directions),
    choice('Meter/CT2_Direction', reg.secondWay, directions),
    ...(more ? [measured('A', choice('CtRating', more.rating, { '=100': 0, '=200': 1 }))] : []),
    divider('Meter_CT_Check'),
    choice('Installation_Check', reg.check, onOff),
    choice('Cyclic_Check', reg.cyclic, onOff),
  ])
}
