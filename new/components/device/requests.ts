import type { Fields } from '../../shell/request.ts'
import { get, post } from '../../shell/requests.ts'
import type { Paged } from '../requests.ts'

/** Whether the cloud did what was asked. */
export interface Done {
  flag: boolean
}

/** Under this topic the cloud keeps what a device answers, once it does. */
export interface TopicReply {
  topic: string
}

export interface AckReply {
  /** 0 once the device has answered. */
  ackCode: number
  /** Register values, by register. */
  content: (number | string)[]
}

/** What the phone must know of a dongle to bring it into a network. */
export interface WsnTypeInfo {
  category: number
  deviceType: number
  bluetoothCap: number
  networkType: number
}

export interface DongleInfo extends Fields {
  id: string
  sn: string
  wsn: string
  devName: string
  devTypeName?: string
  onlineStatus: number
  noLanOr4GFlag?: number | boolean
  bindCategoryType?: number
  bindDeviceType?: number
}

/** Names are kept with a device's access record. */
export const updDevName = post<Done, { id: string | number; wifiSn: string; devName: string; sn?: string }>(
  '/helvan/v1/devAccess/updDevName',
)

const queryContent = post<AckReply | null, TopicReply>('/helvan/v1/ack/queryContent')

const registers = {
  setParamData: post<TopicReply>('/helvan/v1/remoteSetting/regSetting'),
  getParamInit: post<TopicReply>('/helvan/v1/remoteSetting/paramInit'),
  getContent: queryContent,
  modifyDeviceName: updDevName,
}

export const dongleApi = {
  getDongleInfo: post<DongleInfo, { wsn: string }>('/helvan/v1/dongle/info', { page: ['siteId'] }),
  getWsnTypeInfo: post<WsnTypeInfo, { wsn: string }>('/helvan/v1/dongle/queryWsnTypeInfo'),
  updDevName,
  getPassword: post<{ passWord: string }, { wifiSn: string }>('/helvan/v1/devAccess/getPassword'),
  unbind: post<Done, { wifiSnSet: string[] }>('/helvan/v1/dongle/unbind'),
  queryContent,
  command: post<TopicReply, { wifiSn: string; tspModels: { reg: number; val: number }[] }>(
    '/helvan/v1/moduleReg/command',
  ),
  initModule: post<TopicReply, { wifiSn: string }>('/helvan/v1/moduleReg/initModule'),
  getPicInfoByCategory: get<{ thumbnailPicUrl?: string } | null>('/helvan/v1/devicePic/getPicInfoByCategory'),
  getPicInfoByDeviceSn: get<{ mainPicUrl?: string } | null, { wifiSn: string; picType: 3 | 4 }>(
    '/helvan/v1/devicePic/getPicInfoByDeviceSn',
  ),
}

export const evChangeDetail = {
  getChargerInfo: get<Fields>('/helvan/v1/charger/getInfo'),
  getChargeRecord: get<Paged<Fields>>('/helvan/v1/charger/getChargeRecord'),
  getChargePileYields: get<Fields>('/helvan/v1/deviceEnergy/getChargePileYields'),
  getPhaseInfo: get<Fields>('/helvan/v1/charger/getPhaseInfo'),
  ...registers,
}

export const adapterBox = {
  getBaseInfo: post<Fields>('/helvan/v1/adapterBox/baseInfo'),
  getBoxList: post<{ boxDetailInfoList: Fields[]; serialNumberIdList: unknown[] }>(
    '/helvan/v1/adapterBox/queryBoxList',
  ),
  addBoxDetail: post<unknown>('/helvan/v1/adapterBox/addBoxDetail'),
  getSelectList: post<Fields>('/helvan/v1/adapterBox/querySelectList'),
  getboxBaseInfo: post<Fields>('/helvan/v1/adapterBox/boxBaseInfo'),
  getBoxDeviceRealTimeData: post<Fields>('/helvan/v1/adapterBox/getBoxDeviceRealTimeData'),
  delLoadDev: post<unknown>('/helvan/v1/adapterBox/delBoxDetail'),
  updateLoadName: post<unknown>('/helvan/v1/adapterBox/updateBoxName'),
  delAdapterBox: post<unknown>('/helvan/v1/adapterBox/delAdapterBox'),
  getInitFlag: post<unknown>('/helvan/v1/adapterBox/getInitFlag'),
  addDefaultBox: post<unknown>('/helvan/v1/adapterBox/addDefaultBox'),
  getLoadsYields: get<Fields>('/helvan/v1/deviceEnergy/getLoadsYields'),
  getDevList: post<Paged<Fields>>('/helvan/v1/devAccess/list'),
  resetBox: post<unknown>('/helvan/v1/adapterBox/boxRestByWifiSnG3'),
  ...registers,
}
