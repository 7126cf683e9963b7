/*
 * Builds the row for the work mode, along with the rows for time of use, which is mode 5.
 * `workModeWith` lets a caller choose which rows are asked for along with the mode; the default
 * export takes the check by edition.
 */
import { guessed, is, where, type ChoiceRow, type Row } from '../../../device/rows.ts'
import { free } from '../blocks/registers.ts'
import { touJump } from '../blocks/touJump.ts'
import { touState } from '../blocks/touState.ts'
import { checkedByEdition } from '../blocks/workModeCheck.ts'
import { usualModes, workMode, workModeOf } from '../families/storage/workMode.ts'
import { has } from '../families/threePhase/advanced.ts'

const reg = free(520)
/**
 * A call of `reg` takes up a register, so this one has to stay ahead of `reg.named()`.
 */
const power = reg()
const byTime = is(workMode, 5)

const modes = { ...usualModes, TOU_Mode: guessed(5) }
const more = [
  touJump(byTime),
  ...where(has(15), touState(reg.named(), byTime, { power: [power, power], onlyFromGrid: true })),
]

export const workModeWith = (asked: (row: ChoiceRow) => Row[]) => [workModeOf(modes, more, asked)]
export default workModeWith(checkedByEdition)
