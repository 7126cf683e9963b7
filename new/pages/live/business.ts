import type { ChartRecords } from '../../../components/charts/points.ts'
import { post } from '../../shell/calls.ts'
import type { LivePoints } from './requests.ts'

export interface Station {
  stationId: string
  stationName: string
  /** As `siteStatus` of a home. */
  status: number
}

export interface StationDevice {
  sn: string
  /** Of its dongle. */
  registerNo: string
  /** 0 offline. */
  status: number
  stationId: string
  /** Below 0 there can be no live data; 1 they are being switched on, 3 they are there. */
  liveSwitchStatus: number
  /** Why there are none. */
  liveSwitchStatusName: string
  deviceType: number
  deviceModel: number
}

interface Model {
  value: number
  name: string
}

type Device = { sn: string; registerNo: string }
/** Curves of these points in place of the powers. */
type Curves = Device & { codes?: string }

export const liveDataBusinessApi = {
  getSiteData: post<Station[], { businessType: 1 }>('/mesh/app/v1/station/base/list'),
  getpageLiveDataDevice: post<StationDevice[], { stationId: string }>('/mesh/app/v1/device/pageLiveDataDevice'),
  getDeviceType: post<{ list?: Model[] }, { deviceType: 1 }>('/mesh/app/v1/device/sn/getModelByDeviceType'),
  getIsSupport: post<unknown, { stationId: string }>(
    '/mesh/app/v1/device/deviceStation/checkAndOpenLiveSwitchByStation',
  ),
  openLiveData: post<unknown, Device>('/mesh/app/v1/device/deviceStation/openAndTitleLiveSwitchByDevice'),
  getDataPoint: post<LivePoints | null, Device>('/mesh/app/v1/dataCenter/live/data/point/latest/get'),
  getHistoricalCurve: post<ChartRecords | null, Curves>('/mesh/app/v1/dataCenter/live/data/line/latest/hourly/get'),
  getNewCurve: post<ChartRecords | null, Curves>('/mesh/app/v1/dataCenter/live/data/line/latest/get'),
}
