/*
 * Typed requests for the box's facts, live values and charts, all of which name the device in the
 * same way.
 */
import type { CurveItem } from '../../../components/charts/curves.ts'
import type { ChartRecords } from '../../../components/charts/points.ts'
import type { Values } from '../../../components/displayTable.ts'
import type { Period } from '../../../components/period.ts'
import { post } from '../../shell/calls.ts'

/**
 * Chart data needs a period and the wanted curve codes besides these two.
 */
interface About {
  deviceSn: string
  wifiSn: string
}

export const biDeviceApi = {
  getBaseInfo: post<Values, About>('/helvan/v1/bi/getInfo'),
  getRealTimeData: post<Values, About>('/helvan/v1/bi/getRedisDataInfo'),
  getChartOption: post<Record<string, CurveItem[]>, About>('/helvan/v1/bi/getBiFields'),
  getChartData: post<ChartRecords, About & Period & { curveCodeList: string[] }>('/helvan/v1/bi/getStatisticsData'),
}
