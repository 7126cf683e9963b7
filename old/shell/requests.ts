import { postForm } from '../../base/exchange.ts'
import { settingCloud } from '../../base/settingCloud.ts'
import { settings } from '../../base/settings.ts'
import { keep, local } from '../../base/storage.ts'
import type { Cloud } from '../../device/channels.ts'
import type { RegisterValue } from '../../device/places.ts'

type Fields = Record<string, unknown>

export interface Reply<T = unknown> {
  success?: boolean
  code?: number
  message?: string
  result?: T | null
}

/** Posts to the region that is stored, and gives the reply as it came. What is undefined is left out. */
export function post(path: string, fields: Fields, patience?: number) {
  const given = Object.entries(fields).filter(([, value]) => value !== undefined)
  return postForm(`${settingCloud()}/app_api${path}`, Object.fromEntries(given), patience)
}

const written = (value: unknown) => (typeof value === 'object' && value ? JSON.stringify(value) : value)

/**
 * A typed call. What the session knows goes along by its names in storage, the page gives the rest; lists go out as
 * JSON text.
 */
export function cloud<Answer = Reply, Body extends object = Fields>(path: string, ...stored: string[]) {
  return (body: Body, patience?: number) => {
    const known = stored.map((name) => [name, local(name)])
    const given = Object.entries(body).map(([name, value]) => [name, written(value)])
    return post(path, Object.fromEntries([...known, ...given]), patience) as Promise<Answer>
  }
}

/** The self-test service stands apart, and its reports open from where it answered. */
function selfTest(path: string) {
  return (selector: number, body: Fields) => {
    const selftesturl = settings.selfTestClouds[selector === 1 ? 0 : 1]
    keep(sessionStorage, { selftesturl })
    return postForm(selftesturl + path, body, 10_000) as Promise<Reply>
  }
}

/** The device that a call is about, as `cloudOf` knows it. */
type Target = ReturnType<Cloud['device']>
type Setting = Target & { optType: string } & Fields

/** A gateway whose settings have names. */
interface Gateway {
  wsn: string
  sn: string
  deviceType: number | string
  category: number | string
}

/** One entry of a grid standard: a whole register, or the high or the low byte of one. */
export interface StandardValue {
  reg: number
  type: string
  value: number | string
}

const setRegisters = cloud<Reply, Setting>('/settingnew/paramSet')

/** The cloud's services for the settings of devices. Pages with registers reach them through a channel. */
export const SETAPI = {
  setGetData: cloud<Reply<string>, Target>('/setting/paramInit'),
  setInvMachine: cloud<Reply, Setting>('/setting/paramSet'),
  setGetDataPT: cloud<Reply<number[]>, Target>('/settingnew/paramInit'),
  setInvMachinePT: setRegisters,
  setInvMachinePTOver: (body: Setting) => setRegisters(body, 30_000),
  setInvMachinePTString: cloud<Reply, Setting>('/settingnew/setModule'),
  settingnewInitModule: cloud<
    Reply<number[]>,
    { rwType: number | string; offsets: { offset: number; length: number }; sn: string }
  >('/settingnew/initModule', 'tokenId'),
  setRfRevealData: cloud('/inverter/getRealtimeInfo.do'),

  setSafety: cloud<Reply<string[]>>('/setting/querySafetyRule'),
  setSafetyHybrid: cloud<Reply<Entry[]>, { dictCode: string }>('/setting/getDictionary'),
  setSafetyGetData: cloud<StandardValue[], { inverterType: number | string; safetyCode: number | string }>(
    '/devsettingimp/list',
    'tokenId',
  ),
  setSafetyPT: cloud<
    Reply,
    Target & { optType: 'setReg'; num: 1; taskId: string; safetyCode: number | string; Data: RegisterValue[] }
  >('/settingnew/safeImp'),
  /** Code 0 or 1 while the import runs. */
  getSafetyStatus: cloud<Reply & { taskId?: string }, { inverterSn: string; taskId: string }>(
    '/settingnew/safeImpStatus',
    'tokenId',
  ),
  getTestResult: cloud<Reply<number[]>>('/italytest/getTestResult'),
  getResultState: selfTest('/italyTest/getResultState'),

  remoteLogin: cloud('/login/loginStatus'),
  getModelUpdateTime: cloud('/commonSetting/getModelUpdateTime'),
  getAnalModels: cloud('/commonSetting/getAnalModels'),
  settingInit: cloud<Reply<number[]>, Gateway>('/commonSetting/settingInit', 'tokenId'),
  setting: cloud<Reply, Gateway & { optType: 'setReg'; settingList: { field: string; value: number | string }[] }>(
    '/commonSetting/setting',
    'tokenId',
  ),
  getEccRedisInfo: cloud<Reply<{ uploadTime: string }>, { wifiSn: string }>('/eccModel/getEccRedisInfo', 'tokenId'),
  getEccRealData: cloud('/eccModel/getEccRealData'),
}

/** An entry of one of the cloud's dictionaries. */
export interface Entry {
  value: string
  code: string
  remark?: string
}
