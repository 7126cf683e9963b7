import { divider, is, show, where } from '../../../device/rows.ts'
import { workMode, workModeOf } from '../families/storage/workMode.ts'

const modes = { SelfUse: 0, FeedInPriority: 1, BackupMode: 2, Manual: 3, PeakShaving: 4, Schedule: 5 }
const doing = 56

export default [
  workModeOf(
    modes,
    where(is(workMode, 5), [
      divider('SelfUse', is(doing, 0)),
      divider('FeedInPriority', is(doing, 1)),
      show('PeakLimits', 57, 'W', is(doing, 2)),
      show('ChargingRate', 58, '%', is(doing, 3)),
      show('DischargingRate', 59, '%', is(doing, 4)),
    ]),
  ),
]
