import { exchange, postForm, reached } from '../../base/exchange.ts'
import { settingCloud } from '../../base/settingCloud.ts'
import { settings } from '../../base/settings.ts'
import { local, session } from '../../base/storage.ts'
import type { Cloud } from '../../device/channels.ts'
import { inHand } from '../../device/inHand.ts'
import { isWeb } from './platform.ts'
import { servicesIn, type Reply } from '../../device/services.ts'
import { toLogin } from './session.ts'

const tokenId = () => ({ tokenId: session('tokenId') })
const inverter = () => ({ ...tokenId(), inverterSn: inHand().sn })
const device = () => ({ ...inverter(), sn: inHand().wifiSn })

const post = servicesIn('/app_api', toLogin)

function postJson<T>(path: string, body: unknown, headers?: Record<string, string>): Promise<Reply<T>> {
  const request = {
    method: 'POST',
    body: JSON.stringify(body),
    headers: { 'Content-Type': 'application/json', ...headers },
  }
  return reached(exchange(settingCloud() + path, request, 15_000, (reply) => reply.json()))
}

/** Fields about the app, which newer services expect. */
const aboutApp = () => ({
  lang: local('lang') || 'en_US',
  deviceType: isWeb() ? '3' : local('deviceType') || '1',
  websiteType: local('websiteType') || '0',
  source: isWeb() ? '0' : local('source') || '1',
  platform: local('platform') || '1',
  token: session('webToken') || session('token'),
  version: isWeb() ? session('webPath') : local('version'),
  tokenId: session('tokenId'),
  appVer: local('appVer'),
})

/** The cloud and the device in hand, for channels. A box is sent without a number of its own, only with its dongle's. */
export const cloudOf = (deviceType?: number): Cloud => ({
  post,
  ask: (path, body) => postJson(path, body, aboutApp()),
  device: { ...device(), deviceType, ...(!deviceType && { inverterSn: '' }) },
})

export const exchangeToken = (webToken: string) => post<string>('/login/loginStatus', { tokenId: webToken })

export interface Entered {
  tokenId: string
  sn: string
  wifiSn: string
  inverterType: number
  transportType?: number
}
export const loginBySerial = (inverterSn: string) => post<Entered>('/login/remoteLogin.do', { inverterSn })

/** The file, or what the server says instead. */
export function exportSettings(inverterSn: string): Promise<{ name: string; file: Blob } | Reply> {
  const query = new URLSearchParams({ inverterSn, lang: local('lang') || 'en_US', ...tokenId() })
  const address = `${settingCloud()}/app_api/settingnew/exportInverterSetting.do?${query}`
  const exported = exchange(address, { method: 'POST' }, 60_000, async (reply) => {
    const file = await reply.blob()
    try {
      return JSON.parse(await file.text())
    } catch {
      return { name: fileName(reply.headers.get('content-disposition')), file }
    }
  })
  return reached(exported)
}

function fileName(disposition: string | null) {
  const name = disposition?.split('=')[1]?.replace(/"/g, '')
  if (!name) return 'export-data.xlsx'
  return name.includes('xls') ? name : `${name}_report.xlsx`
}

/** By safety code, which kind of report a grid standard asks for: 0 or nothing for a plain one. */
export interface Rule {
  value: string
  remark?: string
}
export const safetyRules = (type: unknown) =>
  post<Rule[]>('/setting/getDictionary', { dictCode: `SAFETY_RULE_${type}` })

export const startSelfTest = () => post('/settingnew/paramSet', { ...device(), optType: 'setSelfTest' })
export const selfTestWords = () => post<number[]>('/italytest/getTestResult', device())

/** The one of the user's region, which most openers tell by the address of its setting service. */
export const selfTestCloud = () => settings.selfTestClouds[settingCloud() === settings.settingClouds[1] ? 0 : 1]
/** Whether a report lies ready: 0 if so, 1 or 2 if there is none. */
export const selfTestState = () =>
  postForm(`${selfTestCloud()}/italyTest/getResultState`, {
    inverterSn: inHand().sn,
    SN: inHand().wifiSn,
  }) as Promise<Reply>

export interface DongleInfo {
  ssidFlag?: boolean
  factoryResetFlag?: boolean
}
export const dongleInfo = () =>
  postJson<DongleInfo>('/helvan/v1/dongle/briefInfo', { wsn: inHand().wifiSn }, aboutApp())

/** Whether the battery's charging schedule conflicts with another work mode. The fields of this request are a guess. */
export const scheduleConflicts = () =>
  postJson<boolean>('/app_api/settingnew/battery_charge_schedule/is_conflicted', device())

/** The names of the grid standards that a device type knows, by their codes. On site it is asked without a session. */
export const standardNames = (inverterType: number) =>
  postForm(`${settingCloud()}/app_api/setting/querySafetyRule`, { inverterType }) as Promise<Reply<string[]>>

/** The dongle keeps these under a name, and not in a register. */
const dongle = () => ({ ...tokenId(), sn: inHand().wifiSn })
export const readHidden = () => post('/settingnew/initModule', { ...dongle(), optType: 'hideSsid' })
export const writeHidden = (hidden: boolean) =>
  post('/settingnew/setModule', { ...dongle(), optType: 'hideSsid', value: hidden ? 1 : 0 })
export const resetDongle = () => post('/settingnew/setModule', { ...dongle(), optType: 'factoryReset', value: 1 })

interface RippleState {
  enable?: number
  /** The mode that a demand-response device asks for. */
  drmStatus?: number
}
/** The grid operator's signals that limit the inverter in hand. The fields of these requests are a guess. */
export function rippleControl() {
  const about = device()
  return {
    read: () => post<RippleState>('/ripplecommand/query', about),
    write: (enable: number) =>
      postJson('/app_api/ripplecommand/sendCommand', { ...about, enable }, { token: about.tokenId }),
  }
}
