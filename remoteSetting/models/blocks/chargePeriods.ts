import type { At } from '../../../device/places.ts'
import { divider, time, type Row } from '../../../device/rows.ts'
import { onOff, switched } from './switched.ts'

/**
 * When the battery is charged, and when it may be discharged: nine consecutive registers. `at` is for other time
 * formats.
 */
export const chargePeriods = (first: number, codes = onOff, at: (reg: number) => At = (reg) => reg): Row[] => [
  time('ChargePeriodStartTime', at(first)),
  time('ChargePeriodEndTime', at(first + 1)),
  time('AllowedDiscPeriodStartTime', at(first + 2)),
  time('AllowedDiscPeriodEndTime', at(first + 3)),
  divider('ChrgAndDischrgPeriod2'),
  ...switched(
    'Function',
    first + 4,
    [
      time('ChargePeriod2StartTime', at(first + 5)),
      time('ChargePeriod2EndTime', at(first + 6)),
      time('AllowedDiscPeriod2StartTime', at(first + 7)),
      time('AllowedDiscPeriod2EndTime', at(first + 8)),
    ],
    codes,
  ),
]
