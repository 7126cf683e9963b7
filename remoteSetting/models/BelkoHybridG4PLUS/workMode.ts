/*
 * Adds TOU_Mode as code 5 to the usual modes; the block's rows depend on that mode being chosen.
 */
import { is } from '../../../device/rows.ts'
import { free } from '../blocks/registers.ts'
import { touState } from '../blocks/touState.ts'
import { usualModes, workMode, workModeOf } from '../families/storage/workMode.ts'

export default [
  workModeOf({ ...usualModes, TOU_Mode: 5 }, touState(free(520).named(), is(workMode, 5), { percent: '' })),
]
