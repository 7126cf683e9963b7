/*
 * Builds the work mode, with rows for time of use in mode 5 and a smart schedule in mode 6.
 */
import { guessed, is, where } from '../../../device/rows.ts'
import { free } from '../blocks/registers.ts'
import { smartSchedule, touState } from '../blocks/touState.ts'
import { usualModes, workMode, workModeOf } from '../families/storage/workMode.ts'
import { has } from '../families/threePhase/advanced.ts'

/**
 * The calls of `reg` run in a fixed order, the power first and the schedule last, even on devices
 * that lack an ability. A call that is moved shifts the registers.
 */
const reg = free(520)
const power = reg()

export default [
  workModeOf({ ...usualModes, TOU_Mode: guessed(5), SmartSchedule: guessed(6) }, [
    ...where(has(1), touState(reg.named(), is(workMode, 5), { power: [power, power], percent: '' })),
    ...where(has(8), [smartSchedule(reg(), is(workMode, 6))]),
  ]),
]
