import type { Values } from '../../../components/displayTable.ts'
import { get } from '../../shell/calls.ts'

/** A hub is named by the registration number of its module. */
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

/* In a file of their own, as `pages/hub/ahead.ts` imports them: see "How a page opens fast" in shell/README.md. */

export const getDetail = get<HubSummary | null, Hub>('/helvan/v1/Tolmar/detail')
export const getBaseInfo = get<Values, Hub>('/helvan/v1/Tolmar/baseInfo')
