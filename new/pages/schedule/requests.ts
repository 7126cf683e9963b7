import { hubCall } from '../../components/device/command.ts'
import { post } from '../../shell/calls.ts'

const site = { page: ['siteId'] }

export interface InverterSettingInfo {
  sn: string
  deviceName: string
  /** kWp */
  pvInstalledCapacity: number | string | null
  mainPicUrl?: string
  thumbnailPicUrl?: string
}

/** What the smart schedule needs to know; 1 stands for "set". */
interface OpenConfirmInfo {
  priceStatus?: number | string
  pvInstalledCapacityStatus?: number | string
  inverterSettingInfoList?: InverterSettingInfo[]
}

interface SettingInfo {
  smartScheduleOpenConfirmInfo?: OpenConfirmInfo
  totalIncomeIncr?: number | string
  currencyCode?: string
  priceList?: { startTime: string; inValue: number; outValue: number }[]
  /** Providers; empty where the user has set the price. */
  buyEleSource?: string
  sellEleSource?: string
}

/** A month, or a day of one. */
interface MonthEnergy {
  income?: number
  /** kWh */
  load?: number
}
type Totals = MonthEnergy & { avgIncome?: number; avgLoad?: number }
type Day = MonthEnergy & { day: number | string }

export interface MonthReport {
  /** kWh */
  siteYieldInfo?: { yield?: number; totalIncr?: number; monthIncr?: number }
  theMonthEnergy?: Totals
  lastMonthEnergy?: Totals
  theMonthEnergyList?: Day[]
  lastMonthEnergyList?: Day[]
  siteInfo?: { siteName?: string; currencyCode?: string; siteCreateTime?: string }
  devLoadSortList?: { sn: string; devName: string; categoryName: string; picUrl?: string; load: number }[]
  energyAnalysis?: {
    /** kWh more or less than in the month before. */
    loadDiff?: number
    /** How much that is, from 1 to 5; below zero it is less. */
    loadAnalysisFlag?: number
    /** What a smart plug could move to cheaper hours, in percent. */
    loadPercent?: number
  }
}

/** How the battery does under the schedule. No document says which fields a cloud sends: what it leaves out isn't shown. */
interface RunInfo {
  batterySoc?: number | null
  /** kWh */
  surplusEnergy?: number | null
  chargeYield?: number | null
  /** What the schedule adds to the earnings, in percent. */
  incomeRate?: number | null
}

interface ScheduledHub {
  wsn: string
  subDeviceInfoForSmartScheduleList?: unknown[]
}

interface SupportedDevice {
  thumbnailPicUrl?: string
  categoryName: string
  deviceTypeName: string
}

export const smartScheduleApi = {
  monthReport: post<MonthReport | null, { year: string; month: number; dimension: 2 }>(
    '/helvan/v1/smartSchedule/monthReport',
    site,
  ),
  siteRunInfo: post<RunInfo | null, { siteId: string }>('/helvan/v1/smartSchedule/siteRunInfo'),
  getSmartScheduleDevInfo: post<ScheduledHub[] | null>('/helvan/v1/smartSchedule/getSmartScheduleDevInfo', site),
  getSupportSmartScheduleDevInfo: post<SupportedDevice[] | null>(
    '/helvan/v1/smartSchedule/getSupportSmartScheduleDevInfo',
  ),
  settingInfo: post<SettingInfo | null>('/helvan/v1/smartSchedule/settingInfo', site),
  getInverterSettingInfo: post<OpenConfirmInfo | null>('/helvan/v1/smartSchedule/getInverterSettingInfo', site),
  updateInverterSetting: post<unknown, { inverterSettingList: Partial<InverterSettingInfo>[] }>(
    '/helvan/v1/smartSchedule/updateInverterSetting',
  ),
  smartSwitch: hubCall<unknown, { wifiSn: string; switchX: 0 | 1 }>('POST', '/ai/smartSchedulerSwitch', 10),
}
