import type { ChartRecords } from '../../../components/charts/points.ts'
import type { Period } from '../../../components/period.ts'
import { get, post } from '../../shell/calls.ts'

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

interface Benefits {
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
  getEstorageData: post<BatteryCard, Period>('/helvan/v1/overview/batteryCardInfo', site),
  getEnvData: get<Benefits>('/helvan/v1/overview/envirCardInfo', site),
}
