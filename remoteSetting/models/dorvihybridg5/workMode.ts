import { guessed, is } from '../../../device/rows.ts'
import { free } from '../blocks/registers.ts'
import { smartSchedule, touState } from '../blocks/touState.ts'
import { usualModes, workMode, workModeOf } from '../families/storage/workMode.ts'

const reg = free(520)

export default [
  workModeOf({ ...usualModes, TOU_Mode: 5, SmartSchedule: guessed(6) }, [
    ...touState(reg.named(), is(workMode, 5)),
    smartSchedule(reg(), is(workMode, 6)),
  ]),
]
