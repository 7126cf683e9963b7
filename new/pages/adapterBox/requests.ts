import type { ChartRecords } from '../../../components/charts/points.ts'
import type { Values } from '../../../components/displayTable.ts'
import type { Paged } from '../../../components/paging.ts'
import { get, type How, post } from '../../shell/calls.ts'
import type { Fields } from '../../shell/cloud.ts'

/** What a box switches. */
export interface Load {
  /** 1 heat pump, 2 immersion heater, 3 EV charger, 4 another. */
  deviceType: number
  deviceTypeText: string
  name?: string
  deviceId: string
  /** The box's; an EV charger has a number of its own. */
  wifiSn: string
  deviceSn?: string | null
  /** 0 not heard yet, 1 all well, 2 unreachable. */
  workStatus: number
  loadRatedPower: number
  communicationMode?: number
}

/** The type of a load that has pages of its own. */
export const charger = 3

export interface Loads {
  boxDetailInfoList: Load[]
  /** Numbers that are free for further ones. */
  serialNumberIdList: (number | string)[]
  /** Its EV charger was moved to another plant. */
  chargeSiteIdWithBoxNotEqualFlag?: boolean
}

/** How the cloud numbers the generations: 1 is G2, 2 is G3. */
export type BoxType = 1 | 2

interface Box {
  wifiSn: string
  deviceType: BoxType
}

export const adapterBox = {
  getBaseInfo: post<Values, Box>('/helvan/v1/adapterBox/baseInfo'),
  getBoxList: post<Partial<Loads> | null, Box>('/helvan/v1/adapterBox/queryBoxList'),
  addBoxDetail: post<unknown>('/helvan/v1/adapterBox/addBoxDetail'),
  getSelectList: post<{ name: string; value: number | string }[][]>('/helvan/v1/adapterBox/querySelectList'),
  getboxBaseInfo: post<Fields>('/helvan/v1/adapterBox/boxBaseInfo'),
  getBoxDeviceRealTimeData: post<Fields>('/helvan/v1/adapterBox/getBoxDeviceRealTimeData'),
  updateLoadName: post<unknown>('/helvan/v1/adapterBox/updateBoxName'),
  delAdapterBox: post<unknown>('/helvan/v1/adapterBox/delAdapterBox'),
  getInitFlag: post<unknown>('/helvan/v1/adapterBox/getInitFlag'),
  addDefaultBox: post<unknown>('/helvan/v1/adapterBox/addDefaultBox'),
  getLoadsYields: get<ChartRecords | null>('/helvan/v1/deviceEnergy/getLoadsYields'),
  getDevList: post<Paged<Fields>>('/helvan/v1/devAccess/list'),
  resetBox: post<unknown>('/helvan/v1/adapterBox/boxRestByWifiSnG3'),
}

/** The loads of a box. The cloud may send codes as texts, and leave out empty lists. */
export async function askLoads(box: Box, how: How): Promise<Loads> {
  const { boxDetailInfoList, serialNumberIdList, ...found } = (await adapterBox.getBoxList(box, how)) ?? {}
  return {
    ...found,
    serialNumberIdList: serialNumberIdList ?? [],
    boxDetailInfoList: (boxDetailInfoList ?? []).map((load) => ({
      ...load,
      deviceType: Number(load.deviceType),
      workStatus: Number(load.workStatus),
    })),
  }
}
