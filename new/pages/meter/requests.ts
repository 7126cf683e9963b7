/*
 * Declares the calls for a meter's settings, details, measured values and statistics, with the
 * types they send and return. The types are not checked at run time, so readers such as `measured`
 * still allow for a missing circuit.
 */
import type { ChartRecords } from '../../../components/charts/points.ts'
import type { Sent, Values } from '../../../components/displayTable.ts'
import type { Period } from '../../../components/period.ts'
import { post } from '../../shell/calls.ts'

/**
 * Part of each request below; calls that need more add their own fields to it.
 */
interface About {
  wifiSn: string
  deviceSn: string
}

/** Of one circuit, or of two. */
type Circuits = [Sent[]?, Sent[]?]

/**
 * `setDetail` returns the whole, while `remoteSet` accepts any part of it.
 */
export interface MeterSettings {
  currentRation: number
  voltageRation: number
  meterCommunicationAddress: number
  meterCommunicationAddress2: number
  baudRate: number
  baudRate2: number
  wiringMethod: number
  /** Only in the reply: whether it measures a second circuit. */
  specificDoubleLoop?: number
}

/**
 * `getRealTimeData` needs a `deviceType`, which the realtime table takes from the reply of
 * `getMeterList`; those two can't run side by side.
 */
export const meterApi = {
  setDetail: post<MeterSettings, About>('/helvan/v1/remoteSetting/detail'),
  remoteSet: post<boolean, About & { setData: Partial<MeterSettings> }>('/helvan/v1/remoteSetting/set'),
  meterFactoryReset: post<boolean, About>('/helvan/v1/remoteSetting/meterFactoryReset'),
  meterCleanData: post<boolean, About>('/helvan/v1/remoteSetting/meterCleanData'),
  getMeterList: post<Values, About>('/helvan/v1/meter/detail'),
  getRealTimeData: post<Record<string, Circuits>, About & { deviceType: number }>('/helvan/v1/meter/realTimeData'),
  getStatisticsData: post<ChartRecords, About & Period>('/helvan/v1/meter/statisticsData'),
}
