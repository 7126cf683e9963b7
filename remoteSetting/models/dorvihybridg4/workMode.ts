import { assumed, is, unsaved } from '../../../device/rows.ts'
import { free } from '../blocks/registers.ts'
import { smartSchedule, touState } from '../blocks/touState.ts'
import { touJump } from '../blocks/touJump.ts'
import { checkedByEdition } from '../blocks/workModeCheck.ts'
import { usualModes, workMode, workModeOf } from '../families/storage/workMode.ts'
import { has } from './common.ts'

const reg = free(520)
const byTime = is(workMode, 5)
const bySmartSchedule = is(workMode, 6)

export default [
  workModeOf(
    // These two are started elsewhere.
    { ...usualModes, TOU_Mode: unsaved(5), SmartSchedule: unsaved(6) },
    [
      touJump(byTime),
      ...touState(reg.named(), (...at) => byTime(...at) && has(4)(...at), { onlyFromGrid: true, percent: '' }).map(
        assumed,
      ),
      smartSchedule(reg(), (...at) => bySmartSchedule(...at) && has(9)(...at)),
    ],
    checkedByEdition,
  ),
]
