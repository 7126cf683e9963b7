import type { How } from '../../../base/page.ts'
import type { Paged } from '../../../components/paging.ts'
import { post } from '../../shell/calls.ts'

export interface TouPeriod {
  startTime: string
  endTime: string
  runStatus?: number
  minSoc?: number
  chargeGridAble?: number
  chargeSoc?: number
  chargePower?: number
  disChargePower?: number
  disChargePowerUnit?: number
  disChargeSoc?: number
  shaveThreshold?: number
  /** Of a kWh; only in periods that were taken over from the electricity prices. */
  elecInPrice?: number
  elecOutPrice?: number
}

export interface TouDatePeriod {
  startDate: string
  endDate: string
  /** 2 every day, 3 weekdays and weekends. */
  loopType?: number
  timePeriods?: TouPeriod[]
  weekendTimePeriods?: TouPeriod[]
  /** 0 as the cloud made it, 1 changed since. */
  periodType?: number
  currencyCode?: string
}

export interface TouDevice {
  deviceSn: string
  deviceName: string
  /** 0 while its firmware is too old. */
  touSupport?: number
  touStatus?: number
  /** The work mode that it is in now. */
  runStatus?: number
}

/** What a strategy and a template have in common. */
export interface TouPlan {
  defaultRunMode?: number
  minSoc: number | ''
  /** For stretches of the year that have none of their own. */
  touLoopType?: number
  touDatePeriods: TouDatePeriod[]
}

export interface TouUserTemplate extends TouPlan {
  touUserTemplateId?: string
  templateName: string
}

export interface TouStrategy extends TouPlan {
  touStrategyId?: string
  touName?: string
  /** Where its periods come from: 1 the electricity prices, 2 nowhere, 4 a template. */
  touPeriodType: number
  touTemplateId?: string
  touDeviceList: TouDevice[]
}

/** A strategy as the list of a site shows it. */
export interface TouSetting {
  touStrategyId: string
  touName?: string
  devices?: TouDevice[]
}

/** The periods of a site's electricity prices, or why there are none to take over. */
export interface PricePeriods {
  errorCode?: number | string
  timePeriodList?: TouDatePeriod[]
  loopType?: number
}

const page = { page: ['siteId'] }
const strategy = { needs: ['touStrategyId'] }

export const hcTouApi = {
  getTouUserTemplatePage: post<Partial<Paged<TouUserTemplate>> | null, { pageNo: number; pageSize: number }>(
    '/helvan/v1/touUserTemplate/getTouUserTemplatePage',
  ),
  getTouUserTemplateInfo: post<TouUserTemplate, { touUserTemplateId: string }>(
    '/helvan/v1/touUserTemplate/getTouUserTemplateInfo',
  ),
  saveTouUserTemplate: post<unknown, TouUserTemplate>('/helvan/v1/touUserTemplate/saveTouUserTemplate'),
  deleteTouUserTemplate: post<unknown, { touUserTemplateIds: string[] }>(
    '/helvan/v1/touUserTemplate/deleteTouUserTemplate',
  ),

  getTouSettingList: post<TouSetting[] | null>('/helvan/v1/touSetting/getTouSettingList', page),
  getTouInfo: post<TouStrategy, { touStrategyId: string }>('/helvan/v1/touSetting/getTouInfo', strategy),
  saveTouStrategy: post<unknown, Omit<TouStrategy, 'touDeviceList'> & { siteId: string; deviceSnSet: string[] }>(
    '/helvan/v1/touSetting/saveTouStrategy',
  ),
  deleteTouStrategy: post<unknown, { touStrategyId: string }>('/helvan/v1/touSetting/deleteTouStrategy', strategy),
  importElecTimePeriod: post<PricePeriods, { siteId: string }>('/helvan/v1/touSetting/importElecTimePeriod'),

  /** Those that can be given to a strategy. */
  touDeviceList: post<TouDevice[] | null, { siteId: string; touStrategyId?: string }>(
    '/helvan/v1/touSetting/touDeviceList',
  ),
  addTouDevice: post<unknown, { touStrategyId: string; deviceSnSet: string[] }>(
    '/helvan/v1/touSetting/addTouDevice',
    strategy,
  ),
  deleteTouDevice: post<unknown, { touStrategyId: string; deviceSn: string }>(
    '/helvan/v1/touSetting/deleteTouDevice',
    strategy,
  ),
  controlDevice: post<unknown, { deviceSn: string; switchStatus: 0 | 1 }>('/helvan/v1/touSetting/controlDevice'),

  /** Whether the site still has settings from before. */
  getHistoryRecord: post<unknown>('/helvan/v1/touSetting/getHistoryRecord', page),
  deleteHistoryRecord: post<unknown, { siteId: string }>('/helvan/v1/touSetting/deleteHistoryRecord'),
}

/** All templates of a user. */
export const templates = async (how?: How) =>
  (await hcTouApi.getTouUserTemplatePage({ pageNo: 1, pageSize: 500 }, how))?.records ?? []
