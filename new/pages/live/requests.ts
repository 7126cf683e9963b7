import { get, post } from '../../shell/calls.ts'

export interface SiteInfo {
  siteName: string
  /** 0 offline, 1 normal, 2 failure, 3 warning, 4 connecting. */
  siteStatus: number
}

export interface LiveInverter {
  inverterSn: string
  wifiSn: string
  onLineStatus: number
  inverterTypeCode: string | number
  inverterType: string
  mainPicUrl: string
  liveDataFlag: 'LIVE_DATA_ENABLE' | 'SUPPORTED' | 'openFailed' | 'NOT_SUPPORT'
  /** Why there are no live data. */
  moduleSupport: string
}

export interface LivePoint {
  code: string
  name?: string
  value: number | string | null
  unit?: string
}

export interface LivePoints {
  inverter?: LivePoint[] | null
  battery?: LivePoint[] | null
}

type Site = { siteId: string }

export const getSiteInfo = post<SiteInfo, Site>('/helvan/v1/site/getSiteInfo')
export const getInverterEnable = post<LiveInverter[], Site>('/helvan/v1/ts/inverterEnable')

/** What else the cloud tells about live data. No page shows it yet. */
export const getHistory = get('/helvan/v1/ts/historyData')
export const getRecentData = get('/helvan/v1/ts/recentData')
export const getHeartbeatConfig = get('/helvan/v1/ts/heartbeatConfig')
export const getPicture = get('/helvan/v1/devicePic/getAllPicInfo')
