import { postForm, settingCloud } from '../../base/settingCloud.ts'
import { settings } from '../../base/settings.ts'
import { local, keep } from './storage.ts'

type Fields = Record<string, unknown>

/** Each call goes to the region that is stored, and gives the reply as it came. */
const cloud =
  <T = Reply>(path: string, patience?: number) =>
  (body: Fields) =>
    postForm(`${settingCloud()}/app_api${path}`, body, patience) as Promise<T>

export interface Reply<T = unknown> {
  success?: boolean
  code?: number
  message?: string
  result?: T
}

/** The self-test service stands apart, and its reports open from where it answered. */
function selfTest(path: string) {
  return (selector: number, body: Fields) => {
    const selftesturl = settings.selfTestClouds[selector === 1 ? 0 : 1]
    keep(sessionStorage, { selftesturl })
    return postForm(selftesturl + path, body, 10_000) as Promise<Reply>
  }
}

/** The cloud's services for the settings of devices. */
export const SETAPI = {
  setGetData: cloud('/setting/paramInit'),
  setInvMachine: cloud('/setting/paramSet'),
  setSafety: cloud('/setting/querySafetyRule'),
  setRfRevealData: cloud('/inverter/getRealtimeInfo.do'),
  setSafetyHybrid: cloud('/setting/getDictionary'),
  setGetDataPT: cloud('/settingnew/paramInit'),
  setInvMachinePT: cloud('/settingnew/paramSet'),
  setInvMachinePTOver: cloud('/settingnew/paramSet', 30_000),
  setInvMachinePTString: cloud('/settingnew/setModule'),
  settingnewInitModule: cloud('/settingnew/initModule'),
  getTestResult: cloud('/italytest/getTestResult'),
  getResultState: selfTest('/italyTest/getResultState'),
  setSafetyGetData: cloud('/devsettingimp/list'),
  setSafetyPT: cloud('/settingnew/safeImp'),
  getSafetyStatus: cloud('/settingnew/safeImpStatus'),
  remoteLogin: cloud('/login/loginStatus'),
  getModelUpdateTime: cloud('/commonSetting/getModelUpdateTime'),
  getAnalModels: cloud('/commonSetting/getAnalModels'),
  settingInit: cloud('/commonSetting/settingInit'),
  setting: cloud('/commonSetting/setting'),
  getEccRedisInfo: cloud('/eccModel/getEccRedisInfo'),
  getEccRealData: cloud('/eccModel/getEccRealData'),
}

export interface VersionReply {
  /** 2: a beta version is offered, 1: an update. */
  upFlag?: number
  /** 1: the version in use is switched off. */
  cancelFlag?: number
  cancelRemark?: string
  result?: Partial<Record<'url' | 'version' | 'remark' | 'betaUrl' | 'betaVersion' | 'betaRemark', string>>
}

const encoded = (key: string) => btoa(encodeURI(String(local(key))))

export const sysversionuserSave = () =>
  cloud<VersionReply>('/sysversion/userSave')({
    phoneModel: encoded('AppManufacturer'),
    phoneVer: encoded('AppVersion'),
  })
