/*
 * Names the cloud's requests for replacing a device or a module and the shapes they exchange. A
 * Pair of serial numbers says what is replaced by what, and the swaps, the check of a module and
 * the tasks all build on it.
 */
import { get, post } from '../../shell/calls.ts'
import type { Done } from '../../components/device/requests.ts'

/** What could take a device's place. */
export interface Candidate {
  sn: string
  inverterTypeName?: string
  thumbnailPicUrl?: string
}

/**
 * The direction matters: `from` is the old device, `to` the one that takes its place.
 */
export interface Pair {
  fromDeviceSn: string
  toDeviceSn: string
}

/**
 * tasks.ts picks steps and results by `status` and reads the energy totals by their keys, so a
 * renamed field has to change there too.
 */
export interface ExchangeTask extends Pair {
  id: string | number
  /** 0 not found, 1 replacing, 2 replacement failed, 3 taking over the energy totals, 4 that failed, 5 done. */
  status: number
  extendData?: unknown
  createTime?: string
  /** kWh of the old device. */
  pvEnergy?: number
  yieldTotal?: number
  gen2Battery?: number
  grid2Battery?: number
  dischargeEnergy?: number
}

/**
 * The field names are sent as they stand, `orginInverterSn` with its spelling included.
 */
export const deviceReplaceApi = {
  getStationDevice: post<Candidate[] | null>('/helvan/v1/devInverter/getCategoryInverters'),
  getTaskList: get<ExchangeTask[] | null, { type: string; toDeviceSn?: string }>(
    '/helvan/v1/exchange/queryExchangeList',
  ),
  replaceDevice: post<Done, Pair & { extendData: 0 | 1 }>('/helvan/v1/exchange/exchangeInverter'),
  getCurInverterInfo: post<Record<string, unknown>, { deviceSn: string }>('/helvan/v1/devInverter/getInverterBaseInfo'),
  beforeReplaceModuleCheck: post<unknown, Pair>('/helvan/v1/exchange/checkModule'),
  moduleReplace: post<Done, Pair>('/helvan/v1/exchange/exchangeModule'),
  getModuleInfo: post<{ wsn: string; devTypeName?: string; mainPicUrl?: string } | null, { wsn: string }>(
    '/helvan/v1/dongle/queryWsnBaseInfo',
  ),
  checkExchangeCrmQuality: post<unknown, { categoryType: string; deviceSn: string }>(
    '/helvan/v1/exchangeCrmQuality/checkExchangeCrmQuality',
  ),
  exchangeQuality: post<unknown, { orginInverterSn: string; targetInverterSn: string }>(
    '/helvan/v1/exchangeCrmQuality/exchangeQuality',
  ),
}
