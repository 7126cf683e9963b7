import { is, unsaved, where, type ChoiceRow, type Row } from '../../../device/rows.ts'
import { free } from '../blocks/registers.ts'
import { touJump } from '../blocks/touJump.ts'
import { smartSchedule, touState } from '../blocks/touState.ts'
import { checkedByEdition } from '../blocks/workModeCheck.ts'
import { usualModes, workMode, workModeOf } from '../families/storage/workMode.ts'
import { has } from './common.ts'

const reg = free(520)
const byTime = is(workMode, 5)

// These two are started elsewhere.
const modes = { ...usualModes, TOU_Mode: unsaved(5), SmartSchedule: unsaved(6) }
const more = [
  touJump(byTime),
  ...where(has(4), touState(reg.named(), byTime, { onlyFromGrid: true, percent: '' })),
  ...where(has(9), [smartSchedule(reg(), is(workMode, 6))]),
]

export const workModeWith = (asked: (row: ChoiceRow) => Row[]) => [workModeOf(modes, more, asked)]
export default workModeWith(checkedByEdition)
