import type { Manner } from '../../../../device/channels.ts'
import type { Positions } from '../../../../device/order.ts'
import { choice, is, number, section, type ChoiceRow, type Condition, type Row } from '../../../../device/rows.ts'
import { gridStandard } from '../../blocks/gridStandard.ts'
import { withOwn, type Own as OwnSections } from '../../blocks/own.ts'
import { onOff } from '../../blocks/switched.ts'
import { held, safetyCode } from './common.ts'
import { installation, protection, supportWith } from './grid.ts'
import { powerFactor } from './powerFactor.ts'
import { own } from './protocol.ts'

/** Older devices switch the export control on and off, newer ones choose its sensor. */
const exportSwitch = [
  choice('ExportControl', own.exportControl, onOff),
  number('ExportLimit', 8, '0 ~ 60000 W', (at) => at(own.exportControl) !== 0),
]
export const exportSensors: Row[] = [
  choice('ExportControl', own.exportControl, { Disabled: 0, '=Meter': 1, '=CT': 2 }),
  number('ExportLimit', 8, '0 ~ 60000 W', is(own.exportControl, 1, 2)),
]

/** A soft and a hard limit, and how many watts the user has set for them. */
export const userLimits = (soft: number, hard: number, limit: number, when?: Condition): Row[] => [
  choice('SoftLimit', soft, onOff, when),
  choice('HardLimit', hard, onOff, when),
  number('UserLimit', limit, '0 ~ 60000 W', when),
]

interface Own {
  /** The order of its answer: the page has only settings that it contains. */
  order: Positions
  modes: ChoiceRow['options']
  /** How the power factor is sent. */
  manner?: Manner
  exportControl?: Row[]
  /** The most reactive power in var, if the device doesn't tell it. */
  mostReactive?: number
  softStart?: true
  /** Sections that the others lack or have otherwise. */
  own?: OwnSections
}

/** The advanced page of an older line. */
export function advancedOf({
  order,
  modes,
  manner = { untyped: true, field: 'Data' },
  exportControl = exportSwitch,
  mostReactive,
  softStart,
  own: ownSections,
}: Own) {
  const common = [
    ...protection,
    powerFactor(modes, manner, mostReactive),
    ...supportWith(softStart),
    section('ExportControl', exportControl),
    ...installation,
  ]
  return withOwn([gridStandard(safetyCode), ...held(common, order)], ownSections)
}
