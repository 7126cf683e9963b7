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
  /** For a kWh, as long as the period is that of the electricity prices. */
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

export interface TouUserTemplate {
  touUserTemplateId?: string
  templateName: string
  defaultRunMode?: number
  minSoc: number | ''
  touDatePeriods: TouDatePeriod[]
}

const page = { page: ['siteId'] }

export const hcTouApi = {
  getTouUserTemplatePage: post<Paged<TouUserTemplate>, { pageNo: number; pageSize: number }>(
    '/helvan/v1/touUserTemplate/getTouUserTemplatePage',
  ),
  getTouUserTemplateInfo: post<TouUserTemplate, { touUserTemplateId: string }>(
    '/helvan/v1/touUserTemplate/getTouUserTemplateInfo',
  ),
  saveTouUserTemplate: post<unknown, TouUserTemplate>('/helvan/v1/touUserTemplate/saveTouUserTemplate'),
  getTouSettingList: post('/helvan/v1/touSetting/getTouSettingList', page),
}
