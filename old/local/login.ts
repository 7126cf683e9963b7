import { networkOf, toVue3LocalPage } from '../../base/localPage.ts'
import { ask } from '../../base/phone.ts'
import { pause, within } from '../../base/poll.ts'
import { keep, keepInBoth, known, session } from '../../base/storage.ts'
import { localPost, serialOf } from '../../device/local.ts'
import { goLocalRemoteSetting } from '../shell/openers.ts'
import { appStore } from '../shell/store.ts'
import { rememberInverter } from './inverter.ts'
import type { DataReply } from './requests.ts'

// The way from a registration number to the pages of the device behind it: join the Wi-Fi of its module,
// ask the module what it is, log in, and see from the first live data whose pages to open.

/** The stages of the login, which are shown to the installer. */
export const stages = ['network', 'module', 'login', 'data'] as const
export type Stage = (typeof stages)[number]

/** Message keys of what can go wrong on the way; the password is asked for, not told as a failure. */
export type Failure =
  | 'local_noWifiPermission'
  | 'OpenLocation'
  | 'Unable to connect module'
  | 'local_moduleRefused'
  | 'Incorrect password'
  | 'InvNoResponse'

export type Outcome =
  /** With `reached`, a serial number, it isn't certain that this is the wanted device: the user has to confirm it. */
  | { page: string; reached?: string }
  /** The pages belong to another front end. */
  | { open: () => void }
  | { password: true; attempts?: number; lock?: number }
  | { failure: Failure }

class Stop extends Error {
  constructor(public outcome: Outcome) {
    super()
  }
}
const fail = (failure: Failure) => new Stop({ failure })

interface ModuleInfo {
  encryption?: number
  batterySys?: number
  isMaster?: number
  version?: string
  category?: number
  deviceType?: number
  inverters?: { sn?: string; category?: number; deviceType?: number; newSafety?: number; japanOP?: number }[]
}

/** Leads to the device. Without a password this is the first try, with the registration number in its place. */
export async function connect(number: string, password: string | undefined, enter: (stage: Stage) => void) {
  // Nothing that was stored for an earlier device may be used for this one.
  keep(sessionStorage, {
    ...forgotten('encryption', 'batterySys', 'isMaster', 'newSafety', 'japanOP', 'dongleSupport', 'bdPwd'),
    ...forgotten('sn', 'inverterType', 'transportType', 'setOption', 'metSn', 'InverterArcVer'),
    ...forgotten('category', 'deviceType', 'firmwareVersion', 'protocolVersion', 'EvChanger', 'dongleWorkMode'),
    ...forgotten('localSn', 'localCategory', 'localDeviceType', 'localMolCategory', 'localMolDeviceType'),
    RegSN: number,
    wifiSn: number,
  })
  keep(localStorage, {
    ...forgotten('moduleToken', 'changePwd', 'protocolVersion', 'inverterType', 'transportType', 'sn'),
    ...forgotten('firmwareVersion', 'dongleModType'),
  })
  appStore.DongleVis = 0
  try {
    enter('network')
    const { address, isSure } = await join(number, password !== undefined)
    keep(sessionStorage, { LocalDomain: isDevice(address) ? 1 : 0, encryption: 0, newSafety: 0 })
    if (isDevice(address)) {
      enter('module')
      const page = await meetModule()
      if (page) return isSure ? { page } : { page, reached: known('localSn') }
    }
    enter('login')
    await login(password ?? number, password === undefined)
    if (session('batterySys') === '1') return openBattery(number)
    enter('data')
    await pause(500)
    return await dispatch()
  } catch (stop) {
    if (stop instanceof Stop) return stop.outcome
    throw stop
  }
}

const forgotten = (...keys: string[]) => Object.fromEntries(keys.map((key) => [key, undefined]))

/** Some 192.168.10x networks are ordinary homes. */
const isDevice = (address = '') => address.startsWith('192.168.10.')

/** The phone may stay silent, or show a question that nobody answers. */
const answerOf = <T>(event: string, data: object | undefined, answer: string, seconds: number) =>
  within(seconds * 1000, ask<T>(event, data, answer))

const allowed = async (type: string) => {
  const data = { action: 'requestPermission', type }
  return (await answerOf<{ result: boolean }>('permission', data, 'requestPermission', 60))?.result
}
const phoneAddress = async () =>
  (await answerOf<{ ip: string }>('getWiFiIPAddress', undefined, 'getWiFiIPAddress', 5))?.ip

/** Empty when the phone hides it. */
async function networkName() {
  const answer = await answerOf<{ result: string }>('getWifiName', undefined, 'getWifiName', 10)
  const name = String(answer?.result ?? '').replace(/^"|"$/g, '')
  return name.includes('unknown ssid') ? '' : name
}

async function enterNetwork(ssid: string): Promise<Failure | undefined> {
  if (!(await allowed('Location'))) return 'OpenLocation'
  const data = { action: 'connect', ssid, pwd: '', hide: true, timeout: 120 }
  if (!(await answerOf<{ result: boolean }>('WIFI', data, 'connect', 130))?.result) return 'Unable to connect module'
}

/** Joins the module's Wi-Fi and gives the phone's address there. `isSure`: the phone has confirmed the network. */
async function join(number: string, again: boolean) {
  const ssid = networkOf(number)
  if (!(await allowed('WIFI'))) throw fail('local_noWifiPermission')
  const name = await networkName()
  // Newer phones hide the name. At a second attempt, a fitting address is enough.
  const isThere = name === ssid || (again && !name && isDevice(await phoneAddress()))
  let isSure = name === ssid
  if (!isThere) {
    const failure = await enterNetwork(ssid)
    isSure = !failure
    // The user may have joined the network by hand. If the phone hides its name, the address tells.
    if (failure && (name || !isDevice(await phoneAddress()))) throw fail(failure)
    // After a change from another device's Wi-Fi, the phone still has its old address for a while.
    if (!failure && (!name || name.startsWith(networkOf('')))) await pause(5000)
  }
  // The module gives the phone its address within some seconds. Older modules have networks of their own.
  let address: string | undefined
  for (let tries = 6; tries > 0; tries--) {
    address = await phoneAddress()
    if (isDevice(address) || tries === 1) break
    await pause(1000)
  }
  return { address, isSure }
}

/** Asks the module what it is; gives the page of a device that needs no password. */
async function meetModule() {
  for (const LocalDomain of [2, 1]) {
    keep(sessionStorage, { LocalDomain })
    const asked = localPost({ optType: 'getModuleInfo' }) as Promise<{ code?: number; data?: ModuleInfo } | null>
    const reply = await asked.catch(() => undefined)
    if (reply === undefined) continue
    if (reply?.code !== 200) throw fail('local_moduleRefused')
    if (LocalDomain === 2) keep(sessionStorage, { dongleSupport: 1 })
    return remember(reply.data)
  }
  // Older modules don't know this request. They accept the password without it.
}

function remember(module?: ModuleInfo) {
  const device = module?.inverters?.[0]
  const micro = module?.version === '2.0'
  if (!module || (micro && !device)) return keep(sessionStorage, { encryption: 0, newSafety: 0, japanOP: 0 })
  const battery = module.batterySys === 1
  keep(sessionStorage, {
    encryption: module.encryption === 1 ? 1 : 0,
    newSafety: device?.newSafety ?? 0,
    japanOP: device?.japanOP ?? 0,
    batterySys: battery ? 1 : 0,
    isMaster: battery && module.isMaster !== 0 ? 1 : 0,
  })
  keepInBoth({ protocolVersion: micro ? 1 : 0 })
  if (!micro) return
  keepInBoth({
    localSn: device!.sn,
    localCategory: device!.category,
    localDeviceType: device!.deviceType,
    localMolCategory: module.category,
    localMolDeviceType: module.deviceType,
  })
  return '/local/miniInvHome'
}

interface LoginReply {
  code?: number
  data?: { token?: string }
  changePwd?: number
  attempts?: number
  lock?: number
}

async function login(password: string, first: boolean) {
  const asked = localPost({ optType: 'newParaSetting', subOption: 'pwd', Value: password })
  const reply = await asked.catch(() => {
    throw fail('InvNoResponse')
  })
  // Newer modules answer with a record, older ones with a text.
  if (reply && typeof reply === 'object') {
    const { code, data, changePwd, attempts, lock } = reply as LoginReply
    if (code !== 200) throw new Stop({ password: true, attempts, lock })
    keep(localStorage, { moduleToken: data?.token, changePwd })
  } else if (!String(reply).startsWith('Y')) {
    throw first ? new Stop({ password: true }) : fail('Incorrect password')
  }
  keep(sessionStorage, { bdPwd: password })
}

function openBattery(number: string): Outcome {
  const isMaster = Number(session('isMaster'))
  const url = `/locals/device-detail/battery/${isMaster ? 'overview' : 'cluster'}`
  return { open: () => toVue3LocalPage({ url, params: { pwd: session('bdPwd'), wsn: number, isMaster } }) }
}

let heard: DataReply | undefined
/** The live data of the login, for the page that it leads to. */
export function takeHeard() {
  const taken = heard
  heard = undefined
  return taken
}

/** EV chargers by the first letters of their serial numbers. */
const chargers: Record<string, number> = { SC: 1, SQ: 1, XC: 2 }

async function dispatch(): Promise<Outcome> {
  const asked = localPost({ optType: 'ReadRealTimeData', pwd: session('bdPwd') })
  const reply = (await asked.catch(() => undefined)) as DataReply | undefined
  if (!reply) throw fail('InvNoResponse')
  const metSn = serialOf(reply)
  keep(sessionStorage, { metSn })
  const family = metSn.slice(0, 2)
  if (family === 'SD') return { open: () => goLocalRemoteSetting('/bdadapter-box', '/localin') }
  const EvChanger = chargers[family]
  if (!EvChanger) {
    // Until the page has read by itself, it shows these figures, and the settings can be opened.
    rememberInverter(reply)
    heard = reply
    return { page: '/local/localflow' }
  }
  keepInBoth({ EvChanger })
  if (EvChanger === 1) keep(sessionStorage, { startSetTime: 'startSetTime' })
  return { page: '/evlocal/localflow' }
}
