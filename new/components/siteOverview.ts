import { get, post } from '../shell/requests.ts'
import type { ChartRecords } from './charts/points.ts'
import type { Period } from './period.ts'

export interface BatteryCard {
  /** 1 when the site counts what its battery takes and gives. */
  siteFlag?: number
  /** The chosen day is today. */
  isCurDay?: boolean
  /** 0 none, 1 standby, 2 discharging, 3 charging. */
  batteryStatus?: number
  /** What a cold battery does about it, and how it is charged. */
  heatLowerStatus?: number
  batterySoc?: number | null
  /** kWh */
  surplusEnergy?: number | null
  /** Hours until it is empty, and until it is full. */
  expectUse?: number | null
  expectFill?: number | null
  /** kWh of the day. */
  chargeYield?: number
  disChargeYield?: number
  records?: ChartRecords
}

export interface Benefits {
  siteCreateTime: string
  /** kWh */
  yieldTotal: number | null
  incomeTotal: number | null
  currencyCode: string
  siteDays: number | null
  treePlant: number | null
  /** Tons, and litres. */
  coalSave: number | null
  carbonReduce: number | null
  gasolineSave: number | null
}

const site = { page: ['siteId'] }

/** What the cards of a site are made of. The site is that of the page, unless the caller names another. */
export const hcSecApi = {
  getIncomeData: post('/helvan/v1/overview/incomeInfo', site),
  getEstorageData: post<BatteryCard, Period>('/helvan/v1/overview/batteryCardInfo', site),
  getEnergyAnalysisData: post('/helvan/v1/overview/energyInfo', site),
  getEnvData: get<Benefits>('/helvan/v1/overview/envirCardInfo', site),
  getForecastIncome: post('/helvan/v1/overview/forecastIncome', site),
  getIncomeCal: post('/helvan/v1/overview/getIncomeCal', site),
  getPowerPre: post('/helvan/v1/overview/getPowerPre', site),
}
