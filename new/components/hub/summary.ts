import type { Values } from '../../../components/displayTable.ts'
import { get } from '../../shell/calls.ts'

/** The registration number of an energy hub's own module says which hub is meant. */
export interface Hub {
  wifiSn: string
}

interface HubSummary {
  /** Days with the smart schedule. */
  runTime?: number
  /** What the schedule has brought. */
  totalProfit?: number
  /** 1 while the smart schedule runs, 0 while it doesn't. */
  scheduleFlag?: number | string
  /** W */
  gridPower?: number
  /** kWh */
  yieldtoday?: number
}

/* In a file of their own, since the hub's first page asks them before the app has loaded. */

export const getDetail = get<HubSummary | null, Hub>('/helvan/v1/Tolmar/detail')
export const getBaseInfo = get<Values, Hub>('/helvan/v1/Tolmar/baseInfo')
