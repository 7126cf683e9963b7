import { postForm } from '../../base/exchange.ts'
import type { How } from '../../base/page.ts'
import { settings } from '../../base/settings.ts'
import { keep } from '../../base/storage.ts'
import type { Cloud } from '../../device/channels.ts'
import { refusals } from '../../device/micro.ts'
import type { RegisterValue } from '../../device/places.ts'
import type { Reply } from '../../device/services.ts'
import type { StandardValue } from '../../device/standards.ts'
import type { Entry } from './dictionaries.ts'
import { answered, cloud } from './requests.ts'

/** The device that a call is about, as `cloudOf` knows it. */
type Target = Cloud['device']
type Setting = Target & { optType: string } & Record<string, unknown>

/** A gateway whose settings have names. */
interface OfGateway {
  wsn: string
  sn: string
  deviceType: number | string
  category: number | string
}

/** Where a gateway's answer holds each value, by its name, and how it is written there. */
export type ReadMap = Record<
  string,
  { settingNum: number | string; dataType: string; accuracy: number; unit?: string; min?: number; max?: number }
>

const stored = ['tokenId']
const fails = { other: 'SetFaild' }
const paramSet = '/settingnew/paramSet'

/** The self-test service stands apart, and its reports open from where it answered. */
function getResultState(selector: number, fields: Record<string, unknown>, how?: How) {
  const selftesturl = settings.selfTestClouds[selector === 1 ? 0 : 1]
  keep(sessionStorage, { selftesturl })
  return answered(postForm(`${selftesturl}/italyTest/getResultState`, fields, 10_000) as Promise<Reply>, how)
}

/** The cloud's services for the settings of devices. Pages with registers reach them through a channel. */
export const SETAPI = {
  setGetData: cloud<string, Target>('/setting/paramInit'),
  setInvMachine: cloud<unknown, Setting>('/setting/paramSet', { fails }),
  setGetDataPT: cloud<number[], Target>('/settingnew/paramInit'),
  setInvMachinePT: cloud<unknown, Setting>(paramSet, { fails }),
  setInvMachinePTOver: cloud<unknown, Setting>(paramSet, { fails, patience: 30_000 }),
  setInvMachinePTString: cloud<Reply, Setting>('/settingnew/setModule', { whole: true }),
  settingnewInitModule: cloud<
    number[],
    { rwType: number | string; offsets: { offset: number; length: number }; sn: string }
  >('/settingnew/initModule', { stored }),
  setRfRevealData: cloud('/inverter/getRealtimeInfo.do'),

  setSafety: cloud<string[]>('/setting/querySafetyRule'),
  setSafetyHybrid: cloud<Entry[], { dictCode: string }>('/setting/getDictionary'),
  setSafetyGetData: cloud<StandardValue[], { inverterType: number | string; safetyCode: number | string }>(
    '/devsettingimp/list',
    { stored },
  ),
  setSafetyPT: cloud<
    unknown,
    Target & { optType: 'setReg'; num: 1; taskId: string; safetyCode: number | string; Data: RegisterValue[] }
  >('/settingnew/safeImp', { fails }),
  /** Its code tells how far the import is. */
  getSafetyStatus: cloud<Reply & { taskId?: string }, { inverterSn: string; taskId: string }>(
    '/settingnew/safeImpStatus',
    { stored, whole: true },
  ),
  getTestResult: cloud<number[]>('/italytest/getTestResult'),
  getResultState,

  remoteLogin: cloud('/login/loginStatus'),
  getModelUpdateTime: cloud('/commonSetting/getModelUpdateTime'),
  getAnalModels: cloud<ReadMap, Pick<OfGateway, 'deviceType' | 'category'>>('/commonSetting/getAnalModels', {
    stored,
    named: true,
  }),
  settingInit: cloud<number[] | null, OfGateway>('/commonSetting/settingInit', {
    stored,
    fails: { other: 'Device_response_failed' },
    shows: 'gateway',
  }),
  setting: cloud<unknown, OfGateway & { optType: 'setReg'; settingList: { field: string; value: number | string }[] }>(
    '/commonSetting/setting',
    { stored, fails: { ...refusals, ...fails }, saves: 'gateway' },
  ),
  /** When the gateway was last heard of. */
  getEccRedisInfo: cloud<{ uploadTime: string }, { wifiSn: string }>('/eccModel/getEccRedisInfo', {
    stored,
    fails: { other: 'OperateFailed' },
  }),
  /** Powers in W, and what went each way today in kWh; what flows out is positive. */
  getEccRealData: cloud<
    (Partial<Record<'feedinpower' | 'feedinenergy' | 'consumeenergy', number | null>> & { uploadTime?: string }) | null,
    { wifiSn: string }
  >('/eccModel/getEccRealData', { stored }),
}
