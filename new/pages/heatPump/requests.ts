/*
 * Three ready-made POST calls about one heat pump, told apart by `deviceSn`; the statistics also
 * need a list of curve codes and accept a period or parts of it.
 */
import type { ChartRecords } from '../../../components/charts/points.ts'
import type { Values } from '../../../components/displayTable.ts'
import type { Period } from '../../../components/period.ts'
import { post } from '../../shell/calls.ts'

interface About {
  deviceSn: string
}

export const heatPumpApi = {
  realTimeData: post<Values, About>('/helvan/v1/heatPump/realTimeData'),
  basicInfo: post<Values, About>('/helvan/v1/heatPump/basicInfo'),
  statisticsData: post<ChartRecords, About & Partial<Period> & { curveCodeList: string[] }>(
    '/helvan/v1/heatPump/statisticsData',
  ),
}
