import type { ChartRecords } from '../../../components/charts/points.ts'
import type { Values } from '../../../components/displayTable.ts'
import type { Paged } from '../../../components/paging.ts'
import { get } from '../../shell/calls.ts'
import type { Fields } from '../../shell/cloud.ts'

/** Kind, size and purpose of a charger, in codes of the cloud, with its state and values. */
export interface ChargerInfo extends Values {
  pileType: number
  typePower: number
  typeCharger: number
}

export const evChangeDetail = {
  getChargerInfo: get<ChargerInfo, { deviceSn: string }>('/helvan/v1/charger/getInfo'),
  getChargeRecord: get<Paged<Fields>>('/helvan/v1/charger/getChargeRecord'),
  getChargePileYields: get<ChartRecords>('/helvan/v1/deviceEnergy/getChargePileYields'),
  getPhaseInfo: get<Fields>('/helvan/v1/charger/getPhaseInfo'),
}
