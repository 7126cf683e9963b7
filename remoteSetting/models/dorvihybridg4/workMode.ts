import { is, unsaved, where } from '../../../device/rows.ts'
import { free } from '../blocks/registers.ts'
import { touJump } from '../blocks/touJump.ts'
import { smartSchedule, touState } from '../blocks/touState.ts'
import { checkedByEdition } from '../blocks/workModeCheck.ts'
import { usualModes, workMode, workModeOf } from '../families/storage/workMode.ts'
import { has } from './common.ts'

const reg = free(520)
const byTime = is(workMode, 5)

export default [
  workModeOf(
    // These two are started elsewhere.
    { ...usualModes, TOU_Mode: unsaved(5), SmartSchedule: unsaved(6) },
    [
      touJump(byTime),
      ...where(has(4), touState(reg.named(), byTime, { onlyFromGrid: true, percent: '' })),
      ...where(has(9), [smartSchedule(reg(), is(workMode, 6))]),
    ],
    checkedByEdition,
  ),
]
