/*
 * Gathers the requests about an inverter: its details, its recent data, the curves to choose from
 * and the chart's points. `needs` names parameters of a request; the type arguments give its
 * answer and what is sent.
 */
import type { Values } from '../../../components/displayTable.ts'
import type { ChartRecords } from '../../../components/charts/points.ts'
import type { CurveItem } from '../../../components/charts/curves.ts'
import type { Period } from '../../../components/period.ts'
import { get, post } from '../../shell/calls.ts'

interface About {
  sn: string
  siteId: string
}

/**
 * `getFilterList` answers with curves in named groups, while `getChartData` takes a flat list of
 * codes.
 */
export const inverterApi = {
  getDetailInfo: get<Values, { sn: string }>('/helvan/v1/devInverter/detail', { needs: ['sn'] }),
  getRealTimeData: get<Values, { sn: string }>('/helvan/v1/devInverter/recentData'),
  getFilterList: get<Record<string, CurveItem[]>, About & { inverterType: string }>(
    '/helvan/v1/inverterEnergy/analysisIndex',
    { needs: ['sn'] },
  ),
  getChartData: post<{ records?: ChartRecords }, About & Period & { curveCodeList: string[] }>(
    '/helvan/v1/inverterEnergy/analysis',
    { needs: ['sn', 'siteId'] },
  ),
}
