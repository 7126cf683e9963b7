import { t } from '../../../base/words.ts'
import { labelOf } from '../../../components/names.ts'

const workMode = (value: number, rgb: string, name: string) => ({ value, name, color: `rgb(${rgb})` })

/** Work modes of an energy hub. Ripple control (20) and DRM (21) are both control from outside. */
export const workModeColors = [
  workMode(0, '98, 137, 171', 'runState.standby'),
  workMode(1, '147, 205, 112', 'Tolmar.energyStoragePriority'),
  workMode(2, '43, 169, 197', 'runState.selfUse'),
  workMode(3, '255, 193, 7', 'modeSetting.feedInPriority'),
  workMode(4, '81, 207, 168', 'Tolmar.energyStorageStrongCharging'),
  workMode(5, '77, 208, 217', 'Tolmar.energyStorageForcedDischarge'),
  workMode(6, '239, 107, 0', 'Tolmar.makeEveryEffortToBuyElectricity'),
  workMode(7, '22, 160, 133', 'intelligent.dyThenDesc1'),
  workMode(20, '129, 194, 255', 'intelligent.externalPowerControl'),
  workMode(21, '129, 194, 255', 'intelligent.externalPowerControl'),
  workMode(22, '47, 150, 224', 'Tolmar.intelligentScene'),
]

/** Colour and name of a mode in the plan of a day, where 20 isn't ripple control but means full export. */
export function plannedMode(mode: number) {
  const known = workModeColors.find(({ value }) => value === Number(mode))
  return { color: known?.color, label: known?.value === 20 ? t('intelligent.dyThenDesc1') : labelOf(known) }
}
