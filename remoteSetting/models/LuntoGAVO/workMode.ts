import { wide, type Words } from '../../../device/places.ts'
import { is, unsaved, where } from '../../../device/rows.ts'
import { smartSchedule, touState } from '../blocks/touState.ts'
import { workMode, workModeOf } from '../families/storage/workMode.ts'
import { has } from '../families/threePhase/advanced.ts'

const hasSchedule = is(52, 161)
const power = wide(261, 262)

const modes = (at: Words) => ({
  SelfUse: 0,
  FeedInPriority: 1,
  ReliefMode: 2,
  Manual: 3,
  PeakShaving: 4,
  ...(hasSchedule(at) && { TOU_Mode: 5 }),
  SmartSchedule: unsaved(6),
})

const registers = {
  minSoc: 251,
  doing: 252,
  selfUse: 253,
  fromGrid: 254,
  chargeTo: 255,
  rate: 256,
  dischargeTo: 257,
  peak: wide(258, 259),
}

export default [
  workModeOf(modes, [
    smartSchedule(263, is(workMode, 6)),
    ...where(hasSchedule, touState(registers, is(workMode, 5), { power: [power, power, has(4)], percent: '' })),
  ]),
]
