import { divider, time, type Row } from '../../../device/rows.ts'
import { onOff, switched } from './switched.ts'

/** When the battery is charged, and when it may be discharged: nine registers in turn. */
export const chargePeriods = (first: number, codes = onOff): Row[] => [
  time('ChargePeriodStartTime', first),
  time('ChargePeriodEndTime', first + 1),
  time('AllowedDiscPeriodStartTime', first + 2),
  time('AllowedDiscPeriodEndTime', first + 3),
  divider('ChrgAndDischrgPeriod2'),
  ...switched(
    'Function',
    first + 4,
    [
      time('ChargePeriod2StartTime', first + 5),
      time('ChargePeriod2EndTime', first + 6),
      time('AllowedDiscPeriod2StartTime', first + 7),
      time('AllowedDiscPeriod2EndTime', first + 8),
    ],
    codes,
  ),
]
