import type { Row } from '../../../components/displayTable.ts'
import { getObjMap } from '../../../components/names.ts'
import { t } from '../../../base/words.ts'
import { batteryModels, batteryRow, clusterStates } from '../../components/battery/values.ts'
import type { Cluster } from './requests.ts'

const states = getObjMap(clusterStates)
/** What a cluster does, in a word, and nothing for a number that nobody knows. */
export const stateOf = ({ runningStatus }: Cluster) => states[runningStatus ?? '']

export function modelOf({ batType }: Cluster) {
  const model = typeof batType === 'number' && batteryModels[batType]
  return model ? t(`locals.${model}`) : undefined
}

export const clusterRows: Row[] = [
  batteryRow('balancedDays', 'battery.remainingEquilibriumTimeRequired', 'unit.days'),
  batteryRow('soh', 'battery.healthStatus', '%'),
  batteryRow('curr', 'battery.bmuCurrent', 'A'),
  batteryRow('voltage', 'battery.bmuVoltage', 'V'),
  batteryRow('chargingLimit', 'locals.batCharingLimit', 'A'),
  batteryRow('dischargingLimit', 'locals.batDischaringLimit', 'A'),
]

export const packRows: Row[] = [
  batteryRow('packUCellMax', 'battery.maxIndividualVoltage', 'V'),
  batteryRow('packUCellMin', 'battery.minIndividualVoltage', 'V'),
  batteryRow('packTempMax', 'battery.cellMaxTemp', '°C'),
  batteryRow('packTempMin', 'battery.cellMinTemp', '°C'),
]

export const versionRows: Row[] = [
  { key: 'batteryVersion', name: 'locals.btrVersion' },
  { key: 'moduleInfoVersion', name: 'locals.comModuleVersion' },
  { key: 'hmiVersion', name: 'locals.hmiVersion' },
]
