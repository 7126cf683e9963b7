import { choice, divider, measured, number, section } from '../../../device/rows.ts'
import { onOff, switched } from './switched.ts'

const directions = { Positive: 0, '=Negative': 1 }

type Registers = Record<'kind' | 'first' | 'second' | 'firstWay' | 'secondWay' | 'check' | 'cyclic', number>

interface Own {
  /** Registers that only some devices have. */
  more?: Record<'inUse' | 'rating', number>
  codes?: Record<string, number>
  /** The address of the first meter comes and goes only with the next read. */
  late?: true
}

/** What measures the power at the grid: a meter or current transformers. */
export const meters = (reg: Registers, { more, codes = { Meter: 0, '=CT': 1 }, late }: Own = {}) => {
  const addresses = [
    number('Meter1ID', reg.first, '1 ~ 200', (at, asRead) => (late ? asRead : at)(reg.kind) !== codes['=CT']),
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
