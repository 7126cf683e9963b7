/*
 * Typed requests for a dongle: its data, its password, and commands to its module. The number goes
 * by two names: getDongleInfo expects it as `wsn`, the other posts as `wifiSn`.
 */
import type { TopicReply } from '../../components/device/requests.ts'
import { get, post } from '../../shell/calls.ts'
import type { Fields } from '../../shell/cloud.ts'

export interface DongleInfo extends Fields {
  id: string
  sn: string
  wsn: string
  devName: string
  devTypeName?: string
  onlineStatus: number
  /**
   * May be a number or a boolean, so test whether it is truthy rather than comparing it with
   * `true`.
   */
  noLanOr4GFlag?: number | boolean
  bindCategoryType?: number
  bindDeviceType?: number
}

export const dongleApi = {
  getDongleInfo: post<DongleInfo, { wsn: string }>('/helvan/v1/dongle/info', { page: ['siteId'] }),
  getPassword: post<{ passWord: string }, { wifiSn: string }>('/helvan/v1/devAccess/getPassword'),
  command: post<TopicReply, { wifiSn: string; tspModels: { reg: number; val: number }[] }>(
    '/helvan/v1/moduleReg/command',
  ),
  initModule: post<TopicReply, { wifiSn: string }>('/helvan/v1/moduleReg/initModule'),
  getPicInfoByCategory: get<{ thumbnailPicUrl?: string } | null>('/helvan/v1/devicePic/getPicInfoByCategory'),
}
