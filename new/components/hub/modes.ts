import { t } from '../../../base/words.ts'
import { labelOf } from '../../../components/names.ts'

/** Work modes of an energy hub. Ripple control (20) and DRM (21) are both control from outside. */
export const workModeColors = [
  { mode: 0, name: 'runState.standby', color: 'rgb(98, 137, 171)' },
  { mode: 1, name: 'Tolmar.energyStoragePriority', color: 'rgb(147, 205, 112)' },
  { mode: 2, name: 'runState.selfUse', color: 'rgb(43, 169, 197)' },
  { mode: 3, name: 'modeSetting.feedInPriority', color: 'rgb(255, 193, 7)' },
  { mode: 4, name: 'Tolmar.energyStorageStrongCharging', color: 'rgb(81, 207, 168)' },
  { mode: 5, name: 'Tolmar.energyStorageForcedDischarge', color: 'rgb(77, 208, 217)' },
  { mode: 6, name: 'Tolmar.makeEveryEffortToBuyElectricity', color: 'rgb(239, 107, 0)' },
  { mode: 7, name: 'intelligent.dyThenDesc1', color: 'rgb(22, 160, 133)' },
  { mode: 20, name: 'intelligent.externalPowerControl', color: 'rgb(129, 194, 255)' },
  { mode: 21, name: 'intelligent.externalPowerControl', color: 'rgb(129, 194, 255)' },
  { mode: 22, name: 'Tolmar.intelligentScene', color: 'rgb(47, 150, 224)' },
]

/** A mode in the plan of a day, where 20 has another meaning: all energy is fed into the grid. */
export function plannedMode(mode: number) {
  const known = workModeColors.find((one) => one.mode === Number(mode))
  return { color: known?.color, label: known?.mode === 20 ? t('intelligent.dyThenDesc1') : labelOf(known) }
}
