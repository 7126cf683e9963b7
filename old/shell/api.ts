import type { Reply } from '../../device/services.ts'
import type { Entry } from './dictionaries.ts'
import { cloud } from './requests.ts'

// Requests that several areas share: about sites and gateways, the panels on a roof, schedules, support.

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

/** A rapid-shutdown unit, which takes the voltage off the cables of the panels. */
export interface ShutdownUnit {
  sn: string
  wifiSn: string
  category: number
  deviceType: number
  /** 1 while it is online. */
  onlineStatus: number
  accessTime: string
  typeName?: string
  ratings?: string
  /** Panels, or strings of them, that are measured each for itself. */
  pvCount?: number
}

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
type DayPoint<Name extends string> = { uploadTimeValue: string } & Partial<Record<Name, number>>

interface OfGateway {
  wifiSn: string
  categoryType: number | string
}
export interface GridCode {
  nationCode: number
  nationName: string
  safetyCode: number
  safetyName: string
}
type GridCodeInUse = Record<'useNationCode' | 'useSafeCode', number> & Record<'useNationName' | 'useSafeName', string>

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
/** How a roof is turned, in degrees, and whether its panels lie on their long side. */
interface Lie {
  azimuth?: number
  isRow?: boolean
}
export interface PanelPort extends Pick<PlacedPanel, 'deviceSn' | 'port' | 'deviceType'> {
  /** 0 while it has no place. */
  useStatus: number
}

/** A part of the day (HH:MM-HH:MM), its work mode, and what that mode needs. */
export type TimePlanEntry = { t: string; rm: number } & Partial<
  Record<'ms' | 'ts' | 'cf' | 'cfg' | 'pl' | 'ds', number>
>
export interface Template {
  name: string
  timePlan: TimePlanEntry[]
}
export interface Holiday {
  /** YYYY-MM-DD */
  date: string
  name: string
}
/** A rule of a plan: what the inverters do on some days. */
export interface Rule extends Template {
  /** From Monday, 1, to Sunday, 7. */
  weekdays: number[]
  /** On these days it replaces the other rules. */
  holiday: Holiday[]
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
  ruleList: Rule[]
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

const stored = ['tokenId']
const byUser = ['tokenId', 'userId']
const strategyFails = {
  1: 'DuplicatePolicyName',
  2: 'Rulenameisrepeated',
  3: 'PolicyStartEndTimeIncorrect',
  4: 'TimePlanError',
  5: 'DuplicateTemplateName',
  other: 'OperateFailed',
}

export const API = {
  sysversionuserSave: cloud<VersionReply, { phoneModel: string; phoneVer: string }>('/sysversion/userSave', {
    whole: true,
  }),
  /** `dictCodes` are their names, joined by commas. */
  getDictionaryBatch: cloud<Record<string, Entry[] | undefined>, { dictCodes: string; lang?: string }>(
    '/dictionary/getDictionaryBatch',
    { stored: ['lang'], named: true },
  ),
  sercontactList: cloud<Contact[] | null>('/sercontact/list', { stored }),
  mysiteGetWhiteSiteList: cloud<unknown[], Page>('/mysite/getWhiteSiteList', { stored }),

  devdataloggerGatewayPage: cloud<Listed<Gateway> | null, Page & OfSite & { wifiSn: string }>(
    '/devdatalogger/gatewayPage',
  ),
  getunbundlingWifiSN: cloud<unknown, { sns: string }>('/devdatalogger/unbundlingWifiSN', {
    stored,
    done: 0,
    fails: { 1: 'Token_exception', 2: 'parameter_invalid', 500: 'Program_exception' },
  }),
  queryWsnTypeInfo: cloud<
    Reply<Record<'category' | 'deviceType' | 'networkType' | 'bluetoothCap', number>>,
    { wsn: string }
  >('/devdatalogger/queryWsnTypeInfo', { whole: true }),
  /** Picture 3 is for a device that is offline, 4 for one that was never set up. */
  getPicInfoByDeviceSn: cloud<{ mainPicUrl?: string } | null, { wifiSn: string; picType: 3 | 4 }>(
    '/devicePic/getPicInfoByDeviceSn',
  ),
  getInverterHistoryData: cloud<
    ({ timeStringVal: string } & Partial<Record<string, number | string>>)[] | null,
    { deviceSn: string; userId: string; begin: string; end: string; selectDatas: string }
  >('/inverter/getInverterHistoryData', { stored }),
  getNewChargePage: cloud<
    Listed<{ deviceSn: string }>,
    Page & OfSite & Record<'devName' | 'deviceSn' | 'nation' | 'onLineStatus' | 'currentTime', string>
  >('/evcharger/getNewChargePage', { stored }),

  getRsdInfo: cloud<ShutdownUnit | null, { sn: string }>('/rsd/getInfo', { stored }),
  unbindRsd: cloud<unknown, { sn: string }>('/rsd/unbind', { stored, fails: { other: 'OperateFailed' } }),
  /** Both give the reason for a refusal as a text. */
  rsdSetting: cloud<Reply<{ taskId: string }>, { wifiSn: string; method: string } & Record<string, unknown>>(
    '/rsd/setting',
    { whole: true },
  ),
  /** True once the unit has done it. */
  getUpdateRsdAck: cloud<Reply<boolean>, { wifiSn: string; method: string; taskId: string }>('/rsd/getUpdateRsdAck', {
    whole: true,
  }),

  getEccSonDevPage: cloud<Listed<SubDevice> | null, Page & { wifiSN: string }>('/eccModel/getEccSonDevPage', {
    shows: 'subDevices',
  }),
  getEccChart: cloud<{ data: ChartNode[] }, { wifiSn: string }>('/eccModel/getEccChart'),
  getEccChartMicroInfo: cloud<Record<string, unknown> | null, { sn: string }>('/eccModel/getEccChartMicroInfo'),
  getEccMeterYield: cloud<
    DayPoint<'consumeenergy' | 'feedinenergy' | 'feedinpower'>[],
    DayOf & { wifiSN: string; sn: string }
  >('/eccModel/getEccMeterYield'),
  getEccMicroYield: cloud<
    DayPoint<'pac1' | 'iac1' | 'vac1' | 'temperature'>[],
    DayOf & { inverterSn: string; wsn: string }
  >('/eccModel/getEccMicroYield'),

  safeRuleGetUsSafety: cloud<GridCodeInUse | null, OfGateway>('/safeRule/getUsSafety', { stored, shows: 'gateway' }),
  /** The grid codes of a country, or of all where none is named. */
  siteLayoutPvCurveInfo: cloud<{ safetyCodeVOS: GridCode[] }, OfGateway & { nationName: string }>(
    '/safeRule/listByNation',
    { stored },
  ),
  queryUseSafetyByWsnAndSafetyName: cloud<GridCode[], OfGateway & { safeName: string }>(
    '/safeRule/queryUseSafetyByWsnAndSafetyName',
    { stored },
  ),

  layoutspace_deviceList: cloud<{ layoutDeviceVOS?: PanelPort[] | null }[] | null, OfSite>('/layoutspace/deviceList'),
  /** Code 1 in the answer: nothing was saved yet. */
  layoutspace_layoutList: cloud<
    (Roof & { siteLayoutList: PlacedPanel[]; ruleName?: string; code?: number; id?: string } & Lie) | null,
    OfSite
  >('/layoutspace/layoutList', { shows: 'roof' }),
  layoutspace_save: cloud<
    unknown,
    OfSite & Roof & { id: string; ruleId: string; layoutList: (PlacedPanel & OfSite)[] }
  >('/layoutspace/save', { done: 0, fails: { other: 'OperateFailed' }, saves: 'roof' }),
  layoutspace_clear: cloud<unknown, OfSite & { id: string }>('/layoutspace/clear', {
    fails: { other: 'OperateFailed' },
    saves: 'roof',
  }),
  layoutrule_autoLayout: cloud<Roof & { layoutVOS: PlacedPanel[] }, OfSite & { ruleId: string; rangeX: number }>(
    '/layoutrule/autoLayout',
  ),

  getStrategyDetail: cloud<Strategy, { strategyId: string }>('/strategy/getStrategyDetail', { stored, shows: 'plans' }),
  checkStrategyName: cloud<unknown, OfSite & { id?: string; strategyName: string }>('/strategy/checkName', {
    stored,
    done: 200,
    fails: { other: 'DuplicatePolicyName' },
  }),
  /** Both answer with the strategy's id. */
  addStrategy: cloud<string, Strategy & OfSite>('/strategy/add', {
    stored: byUser,
    done: 200,
    fails: strategyFails,
    saves: 'plans',
  }),
  updateStrategy: cloud<string, Strategy & OfSite & { id: string }>('/strategy/update', {
    stored: byUser,
    done: 200,
    fails: strategyFails,
    saves: 'plans',
  }),
  /** State 2: it belongs to the strategy that was named. */
  inverterList: cloud<(PlannedInverter & { state: number })[], OfSite & { strategyId?: string }>(
    '/strategy/inverterList',
    { stored: ['tokenId', 'websiteType'] },
  ),
  getUserHoliday: cloud<Record<string, Holiday[]>, Page & { dates: string }>('/strategy/getUserHoliday', {
    stored: byUser,
    shows: 'holidays',
  }),
  checkTemplateName: cloud<unknown, { id?: string; templateName: string }>('/template/checkName', {
    done: 200,
    fails: { other: 'DuplicateTemplateName' },
  }),
  addTemplate: cloud<unknown, Template>('/template/add', {
    stored: byUser,
    done: 200,
    fails: { other: 'AddFaild' },
    saves: 'templates',
  }),
  updateTemplate: cloud<unknown, Template & { id: string; type: number; createTime: string }>('/template/update', {
    stored: byUser,
    done: 200,
    fails: { other: 'error' },
    saves: 'templates',
  }),
}
