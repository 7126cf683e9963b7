import { cloud, type Entry, type Reply } from './requests.ts'

// The cloud's general services: sites and gateways, the panels on a roof, schedules, support.

/** Some services say by code 200 that all went well, and answer in `data`. */
interface Coded<T = unknown> {
  code: number
  data?: T
}
interface Listed<T> {
  total?: number
  rows?: T[]
}
interface Page {
  current: number | string
  size: number | string
}
interface OfSite {
  siteId: string
}

/** An energy control centre, the gateway of a site. */
export interface Gateway {
  wifiSn: string
  deviceSn: string
  categoryType: number
  deviceType: number
  /** 0 until its network was set up. */
  configFlag: number
  onLineStatus: number
  /** Of its firmware: 0 failed, 1 under way, 3 done. */
  updateFlag?: number
}
export type SubDevice = Pick<Gateway, 'deviceSn' | 'deviceType' | 'categoryType'> & { useType?: number }

/** What is connected to a gateway, as a tree: `psn` names the parent. */
export interface ChartNode {
  sn: string
  psn: string
  wsn?: string
  chartType: number
  onlineStatus: number
  com?: number | string
  mainPicUrl?: string
}

interface DayOf {
  /** YYYY-MM-DD */
  queryTime: string
  /** The values wanted, joined by commas. */
  selectData: string
}
export type DayPoint<Name extends string> = { uploadTimeValue: string } & Partial<Record<Name, number>>

export interface GridCode {
  nationCode: number
  nationName: string
  safetyCode: number
  safetyName: string
}
export type GridCodeInUse = Record<'useNationCode' | 'useSafeCode', number> &
  Record<'useNationName' | 'useSafeName', string>
type OfGateway = Pick<Gateway, 'wifiSn' | 'categoryType'>

/** A panel on the roof. `axisX` is its row and `axisY` its column, although `rangeX` counts the columns. */
export interface PlacedPanel {
  axisX: number
  axisY: number
  deviceSn: string
  port: number
  deviceType: number
}
interface Roof {
  rangeX: number
  rangeY: number
}
interface PanelPort extends Pick<PlacedPanel, 'deviceSn' | 'port' | 'deviceType'> {
  /** 0 while it has no place. */
  useStatus: number
}

/** A part of the day (HH:MM-HH:MM), its work mode, and what that mode needs. */
export type TimePlanEntry = { t: string; rm: number } & Partial<
  Record<'ms' | 'ts' | 'cf' | 'cfg' | 'pl' | 'ds', number>
>
interface Template {
  name: string
  timePlan: TimePlanEntry[]
}
export interface Holiday {
  date: string
  name: string
}
export interface PlannedInverter {
  sn: string
  type: number
  inverterType: number
  timeType: number
}
export interface Strategy {
  name: string
  descriptions: string
  minSoc: number
  /** The first and the last day, joined by a comma. */
  dates: string
  ruleList: { holiday: Holiday[] }[]
  snList: PlannedInverter[]
}

export interface Contact {
  id: string
  firmName: string
  type: string
  telphone?: string
  email?: string
}

export interface VersionReply {
  /** 2: a beta version is offered, 1: an update. */
  upFlag?: number
  /** 1: the version in use is switched off. */
  cancelFlag?: number
  cancelRemark?: string
  result?: Partial<Record<'url' | 'version' | 'remark' | 'betaUrl' | 'betaVersion' | 'betaRemark', string>>
}

export const API = {
  sysversionuserSave: cloud<VersionReply, { phoneModel: string; phoneVer: string }>('/sysversion/userSave'),
  getDictionaryBatch: cloud<Record<string, Entry[] | undefined>, { dictCodes: string; lang: string }>(
    '/dictionary/getDictionaryBatch',
  ),
  sercontactList: cloud<Contact[]>('/sercontact/list', 'tokenId'),
  mysiteGetWhiteSiteList: cloud<Reply<unknown[]>, Page>('/mysite/getWhiteSiteList', 'tokenId'),

  devdataloggerGatewayPage: cloud<Listed<Gateway>, Page & OfSite & { wifiSn: string }>('/devdatalogger/gatewayPage'),
  /** 0 when it is done. */
  getunbundlingWifiSN: cloud<{ code: number }, { sns: string }>('/devdatalogger/unbundlingWifiSN', 'tokenId'),
  queryWsnTypeInfo: cloud<
    Reply<Record<'category' | 'deviceType' | 'networkType' | 'bluetoothCap', number>>,
    { wsn: string }
  >('/devdatalogger/queryWsnTypeInfo'),
  /** Picture 3 is for a device that is offline, 4 for one that was never set up. */
  getPicInfoByDeviceSn: cloud<Reply<{ mainPicUrl: string }>, { wifiSn: string; picType: 3 | 4 }>(
    '/devicePic/getPicInfoByDeviceSn',
  ),
  getInverterHistoryData: cloud<
    ({ timeStringVal: string } & Record<string, number | string>)[],
    { deviceSn: string; userId: string; begin: string; end: string; selectDatas: string }
  >('/inverter/getInverterHistoryData', 'tokenId'),
  getNewChargePage: cloud<
    Listed<{ deviceSn: string }>,
    Page & OfSite & Record<'devName' | 'deviceSn' | 'nation' | 'onLineStatus' | 'currentTime', string>
  >('/evcharger/getNewChargePage', 'tokenId'),

  rsdSetting: cloud<Reply<{ taskId: string }>, { wifiSn: string; method: string } & Record<string, unknown>>(
    '/rsd/setting',
  ),
  /** True once the unit has done it. */
  getUpdateRsdAck: cloud<Reply<boolean>, { wifiSn: string; method: string; taskId: string }>('/rsd/getUpdateRsdAck'),

  getEccSonDevPage: cloud<Listed<SubDevice>, Page & { wifiSN: string }>('/eccModel/getEccSonDevPage'),
  getEccChart: cloud<Reply<{ data: ChartNode[] }>, { wifiSn: string }>('/eccModel/getEccChart'),
  getEccChartMicroInfo: cloud<Reply<Record<string, unknown>>, { sn: string }>('/eccModel/getEccChartMicroInfo'),
  getEccMeterYield: cloud<
    Reply<DayPoint<'consumeenergy' | 'feedinenergy' | 'feedinpower'>[]>,
    DayOf & { wifiSN: string; sn: string }
  >('/eccModel/getEccMeterYield'),
  getEccMicroYield: cloud<
    Reply<DayPoint<'pac1' | 'iac1' | 'vac1' | 'temperature'>[]>,
    DayOf & { inverterSn: string; wsn: string }
  >('/eccModel/getEccMicroYield'),

  safeRuleGetUsSafety: cloud<Reply<GridCodeInUse>, OfGateway>('/safeRule/getUsSafety', 'tokenId'),
  /** The grid codes of a country. */
  siteLayoutPvCurveInfo: cloud<Reply<{ safetyCodeVOS: GridCode[] }>, OfGateway & { nationName: string }>(
    '/safeRule/listByNation',
    'tokenId',
  ),
  queryUseSafetyByWsnAndSafetyName: cloud<Reply<GridCode[]>, OfGateway & { safeName: string }>(
    '/safeRule/queryUseSafetyByWsnAndSafetyName',
    'tokenId',
  ),

  layoutspace_deviceList: cloud<Reply<{ layoutDeviceVOS: PanelPort[] }[]>, OfSite>('/layoutspace/deviceList'),
  /** Code 1 in the result: nothing was saved yet. */
  layoutspace_layoutList: cloud<
    Reply<Roof & { siteLayoutList: PlacedPanel[]; ruleName?: string; code?: number; id?: string }>,
    OfSite
  >('/layoutspace/layoutList'),
  layoutspace_save: cloud<
    { code: number },
    OfSite & Roof & { id: string; ruleId: string; layoutList: (PlacedPanel & OfSite)[] }
  >('/layoutspace/save'),
  layoutspace_clear: cloud<Reply, OfSite & { id: string }>('/layoutspace/clear'),
  layoutrule_autoLayout: cloud<Reply<Roof & { layoutVOS: PlacedPanel[] }>, OfSite & { ruleId: string; rangeX: number }>(
    '/layoutrule/autoLayout',
  ),

  getStrategyDetail: cloud<Coded<Strategy>, { strategyId: string }>('/strategy/getStrategyDetail', 'tokenId'),
  checkStrategyName: cloud<Coded, OfSite & { id?: string; strategyName: string }>('/strategy/checkName', 'tokenId'),
  /** Both answer with the strategy's id. */
  addStrategy: cloud<Coded<string>, Strategy & OfSite>('/strategy/add', 'tokenId', 'userId'),
  updateStrategy: cloud<Coded<string>, Strategy & OfSite & { id: string }>('/strategy/update', 'tokenId', 'userId'),
  /** State 2: it belongs to the strategy that was named. */
  inverterList: cloud<Coded<(PlannedInverter & { state: number })[]>, OfSite & { strategyId?: string }>(
    '/strategy/inverterList',
    'tokenId',
    'websiteType',
  ),
  getUserHoliday: cloud<Coded<Record<string, Holiday[]>>, Page & { dates: string }>(
    '/strategy/getUserHoliday',
    'tokenId',
    'userId',
  ),
  checkTemplateName: cloud<Coded, { id?: string; templateName: string }>('/template/checkName'),
  addTemplate: cloud<Coded, Template>('/template/add', 'tokenId', 'userId'),
  updateTemplate: cloud<Coded, Template & { id: string; type: number; createTime: string }>(
    '/template/update',
    'tokenId',
    'userId',
  ),
}
