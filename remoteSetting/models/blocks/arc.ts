import type { At } from '../../../device/places.ts'
import { choice, command, number, section, type Condition, type Row } from '../../../device/rows.ts'
import { figures, tens } from './figures.ts'
import { onOff } from './switched.ts'

/** Arc detection: a switch and two commands, in consecutive registers. */
export const arc = (first: number, when: Condition, more: Row[] = [], codes = onOff) =>
  section(
    'ARCCheck',
    [choice('Arc_Enable', first, codes), command('ARC_Clear', first + 1), command('ARC_SelfCheck', first + 2), ...more],
    when,
  )

/** How arc detection checks itself: how often, and how exactly. */
export const arcAccuracy = (count: number, accuracy: At, range: string): Row[] => [
  number('ArcTestCount', count, '1 ~ 30'),
  number('ArcAccuracy', accuracy, range),
]

/** How sensitive arc detection is, in tens of percent. */
export const arcSensitivity = (reg: number, when?: Condition) =>
  section('ArcSensitivity', [figures('ArcSensitivity', reg, tens())], when)
