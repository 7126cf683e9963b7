import { is, where } from '../../../device/rows.ts'
import { free } from '../blocks/registers.ts'
import { touState } from '../blocks/touState.ts'
import { usualModes, workMode, workModeOf } from '../families/storage/workMode.ts'
import { has } from '../families/threePhase/advanced.ts'

const reg = free(520)

export default [
  workModeOf(
    { ...usualModes, TOU_Mode: 5 },
    where(
      has(1),
      touState(reg.named(), is(workMode, 5), { power: [reg(), reg(), has(9)], onlyFromGrid: true, percent: '' }),
    ),
  ),
]
