/*
 * Turns the values of an on-site battery cluster into texts and display rows, for the state, the
 * model, the measurements and the versions.
 */
import type { Row } from '../../../components/displayTable.ts'
import { t } from '../../../base/words.ts'
import { batteryModels, batteryRow, limitRows, stateText } from '../../components/battery/values.ts'
import type { Cluster } from './requests.ts'

export const stateOf = ({ runningStatus }: Cluster) => stateText('bmsClusterStatus', runningStatus)

/**
 * A type that is missing, not a number or not in batteryModels gives undefined, so no key like
 * locals.undefined is ever looked up.
 */
export function modelOf({ batType }: Cluster) {
  const model = typeof batType === 'number' && batteryModels[batType]
  return model ? t(`locals.${model}`) : undefined
}

export const clusterRows: Row[] = [
  batteryRow('balancedDays', 'battery.remainingEquilibriumTimeRequired', 'unit.days'),
  batteryRow('soh', 'battery.healthStatus', '%'),
  batteryRow('curr', 'battery.bmuCurrent', 'A'),
  batteryRow('voltage', 'battery.bmuVoltage', 'V'),
  ...limitRows,
]

export const versionRows: Row[] = [
  { key: 'batteryVersion', name: 'locals.btrVersion' },
  { key: 'moduleInfoVersion', name: 'locals.comModuleVersion' },
  { key: 'hmiVersion', name: 'locals.hmiVersion' },
]
