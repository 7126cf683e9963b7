import { hubCall } from '../../components/device/command.ts'
import { post } from '../../shell/calls.ts'

const site = { page: ['siteId'] }

export const getEnergyAnalysisData = post('/helvan/v1/overview/energyInfo', site)
export const getPowerPre = post('/helvan/v1/overview/getPowerPre', site)

export interface InverterSettingInfo {
  sn: string
  deviceName: string
  /** kWp */
  pvInstalledCapacity: number | string | null
  mainPicUrl?: string
  thumbnailPicUrl?: string
}

/** What the smart schedule needs to know; 1 stands for "set". */
export interface OpenConfirmInfo {
  priceStatus?: number | string
  pvInstalledCapacityStatus?: number | string
  inverterSettingInfoList?: InverterSettingInfo[]
}

export interface SettingInfo {
  smartScheduleOpenConfirmInfo?: OpenConfirmInfo
  totalIncomeIncr?: number | string
  currencyCode?: string
  priceList?: { startTime: string; inValue: number; outValue: number }[]
  /** Providers; empty where the user has set the price. */
  buyEleSource?: string
  sellEleSource?: string
}

export const smartScheduleApi = {
  settingInfo: post<SettingInfo | null>('/helvan/v1/smartSchedule/settingInfo', site),
  getInverterSettingInfo: post<OpenConfirmInfo | null>('/helvan/v1/smartSchedule/getInverterSettingInfo', site),
  updateInverterSetting: post<unknown, { inverterSettingList: Partial<InverterSettingInfo>[] }>(
    '/helvan/v1/smartSchedule/updateInverterSetting',
  ),
  smartSwitch: hubCall<unknown, { wifiSn: string; switchX: 0 | 1 }>('POST', '/ai/smartSchedulerSwitch', 10),
}
