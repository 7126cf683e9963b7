/*
 * Builds the work mode with its rows for time of use, which depend on mode 5, and with the check
 * by edition. The `touState` rows also need `has(15)`.
 */
import { guessed, is, where } from '../../../device/rows.ts'
import { free } from '../blocks/registers.ts'
import { touJump } from '../blocks/touJump.ts'
import { touState } from '../blocks/touState.ts'
import { checkedByEdition } from '../blocks/workModeCheck.ts'
import { usualModes, workMode, workModeOf } from '../families/storage/workMode.ts'
import { has } from '../families/threePhase/advanced.ts'

const reg = free(520)
/**
 * Taken once and passed twice, so both entries of `power` are the same register.
 */
const power = reg()
const byTime = is(workMode, 5)

export default [
  workModeOf(
    { ...usualModes, TOU_Mode: guessed(5) },
    [touJump(byTime), ...where(has(15), touState(reg.named(), byTime, { power: [power, power], onlyFromGrid: true }))],
    checkedByEdition,
  ),
]
