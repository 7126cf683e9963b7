import { bits } from '../../../device/places.ts'
import { guessed, is, where } from '../../../device/rows.ts'
import { free } from '../blocks/registers.ts'
import { smartSchedule, touState } from '../blocks/touState.ts'
import { features } from '../families/threePhase/advanced.ts'
import { usualModes, workMode, workModeOf } from '../families/storage/workMode.ts'

const reg = free(520)
const power = reg()
/** Whether it tells what it does by its schedule, and by the cloud's. */
const [tells, plans] = [is(bits(features, 1), 1), is(bits(features, 8), 1)]

export default [
  workModeOf({ ...usualModes, TOU_Mode: guessed(5), SmartSchedule: guessed(6) }, [
    ...where(tells, touState(reg.named(), is(workMode, 5), { power: [power, power], percent: '' })),
    ...where(plans, [smartSchedule(reg(), is(workMode, 6))]),
  ]),
]
