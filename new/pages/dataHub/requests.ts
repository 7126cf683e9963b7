import type { Values } from '../../../components/displayTable.ts'
import { post } from '../../shell/calls.ts'

/** A serial port, and how many devices are connected to it. */
export interface Port {
  comId: string
  categoryTypeStr: string
  nums: number
  onlineNums: number
  closeNums: number
}

export const kolvaneApi = {
  getKolvaneBaseInfo: post<Values, { wifiSn: string; siteId: string }>('/helvan/v1/kolvane/info'),
  getPortDetailList: post<{ kolvaneDetailList?: Port[] }, { deviceSn: string }>('/helvan/v1/kolvane/detailList'),
}
