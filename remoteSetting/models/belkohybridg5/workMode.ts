import { bits } from '../../../device/places.ts'
import { guessed, is } from '../../../device/rows.ts'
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
    ...touState(reg.named(), (...at) => is(workMode, 5)(...at) && tells(...at), {
      power: [power, power],
      percent: '',
    }),
    smartSchedule(reg(), (...at) => is(workMode, 6)(...at) && plans(...at)),
  ]),
]
