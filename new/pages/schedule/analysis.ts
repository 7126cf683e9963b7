import type { Values } from '../../../components/displayTable.ts'
import type { ChartRecords } from '../../../components/charts/points.ts'
import type { Period } from '../../../components/period.ts'
import { post } from '../../shell/calls.ts'

/** What a site has made and used. Which fields the flows have depends on what the site can count. */
export interface EnergyAnalysis {
  records?: ChartRecords
  /** kWh */
  yieldValue?: number
  consumptionYield?: number
  /** Since when it is known where the energy of the panels goes. */
  pvDataTime?: string
  /** 0 tells what the system gives, 1 what the panels give. */
  siteShowFlag?: number
  pvBatteryMerge?: boolean
  generatorFlag?: number
  yield?: Values
  consumed?: Values
  pvYieldResp?: Values
  inverterYieldResp?: Values
  pvConsumedResp?: Values
}

const site = { page: ['siteId'] }

/** In a file of their own, as `ahead.ts` sends them before the app has loaded. */
export const getEnergyAnalysisData = post<EnergyAnalysis | null, Period>('/helvan/v1/overview/energyInfo', site)
export const getPowerPre = post<{ records?: ChartRecords } | null>('/helvan/v1/overview/getPowerPre', site)
