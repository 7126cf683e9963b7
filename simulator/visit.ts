import type { Account } from './accounts.ts'
import { passwordOf, type Device } from './devices/define.ts'
import { folders, type Page } from './fronts.ts'

/** How a page is opened: by which user, in which world, and with which device. */
export interface Visit {
  /** The address of the front ends, and the name of the world. */
  origin: string
  world: string
  account: Account
  language: string
  /** All devices, and the chosen one. */
  devices: Device[]
  device: Device
  statusBarHeight: number
}

const appVer = '6.8.0'

/** The categories of micro inverters and of rapid-shutdown units. */
const micros = [2, 6]

/** The chosen device if the page is for its type, or else the first device that fits. */
export function deviceFor({ front, path, types, category, older }: Page, { device, devices }: Visit): Device {
  const fits = (one: Device) =>
    (front !== 'miniInvSet' || micros.includes(one.category)) &&
    (!types || types.includes(one.type)) &&
    (category === undefined || category === one.category) &&
    (older === undefined || older === Boolean(one.dongle.direct))
  const found = fits(device) ? device : devices.find(fits)
  if (!found) throw new Error(`There is no simulated device for ${path}`)
  return found
}

/** '0' for devices with the older protocol, which don't pass registers through. */
const transportOf = ({ dongle }: Device) => (dongle.direct ? '0' : '1')

/** Another host name than that of the page, as calls go to another origin in the app too. */
const cloudAddress = ({ origin, world }: Pick<Visit, 'origin' | 'world'>) =>
  `${origin.replace('127.0.0.1', 'localhost')}/cloud/${world}`

const deviceAddress = ({ origin, world }: Pick<Visit, 'origin' | 'world'>, kind = 'plain') =>
  `${origin}/device/${world}/${kind}`

/** Whether a page speaks with the device itself, on its Wi-Fi. */
export const isLocal = ({ front, path, local }: Page) =>
  local ??
  {
    new: path.startsWith('/locals/'),
    old: /Local$|^\/(local-|local\/|evlocal\/|historyalarm|device-self-check)/.test(path),
    remoteSetting: /^\/(bd|local)|Local$/.test(path),
    miniInvSet: false,
    chat: false,
  }[front]

/** The path with values for its parameters: from `query`, or the first possible one. */
const pathIn = ({ path, query }: Page) =>
  path.replace(/:(\w+)(?:\((\w+)[^)]*\))?[?*+]?/g, (_, name, first) => query?.[name] ?? first ?? '1')

/** The address with which the app opens a page. */
export function addressOf(page: Page, visit: Visit) {
  if (page.front === 'chat') return visit.origin + folders.chat + page.path
  const query = new URLSearchParams({ ...sessionQuery(page, visit), ...page.query })
  return `${visit.origin}${folders[page.front]}index.html#${pathIn(page)}?${query}`
}

function sessionQuery(page: Page, visit: Visit): Record<string, string> {
  const { account, language, statusBarHeight } = visit
  const device = deviceFor(page, visit)
  const common = { lang: language, theme: '1', statusBarHeight: String(statusBarHeight), websiteType: '0', appVer }
  const type = String(device.type)
  const about = {
    siteId: device.siteId,
    sn: device.sn,
    wifiSn: device.wsn,
    inverterType: type,
    category: String(device.category),
  }
  if (page.front === 'miniInvSet') {
    const { category, wifiSn, sn } = about
    return { category, deviceType: about.inverterType, wifiSn, sn, tokenId: account.token }
  }
  const transportType = transportOf(device)
  if (page.front === 'new' && isLocal(page)) {
    const login = { pwd: passwordOf(device), wsn: device.wsn, isMaster: '1', firmwareVersion: device.firmware }
    return { ...common, ...about, ...login, appType: '9', apiHost: deviceAddress(visit) }
  }
  if (page.front === 'new') {
    const owner = account.userType === 5
    const app = { appType: owner ? '1' : '2', userType: String(account.userType), versionType: '', source: '1' }
    const session = { token: account.token, apiHost: cloudAddress(visit), tempType: '1' }
    return { ...common, ...about, ...app, ...session, deviceSn: device.sn, deviceType: type }
  }
  if (isLocal(page)) return { ...common, LocalDomain: '1', encryption: '0', inverterType: type, transportType }
  // The old front end expects the region of the cloud and, for the login on site, the serial number of the dongle.
  const named: Record<string, string> =
    page.front === 'old'
      ? { domain: '1', userType: String(account.userType), ...(page.path === '/localin' && { sn: device.wsn }) }
      : { domain: cloudAddress(visit) }
  return { ...common, ...about, tokenId: account.token, hasLogin: '0', transportType, ...named }
}

/** What the other front ends have stored before a page is opened. */
export function leftInStorage(page: Page, visit: Visit) {
  const { account, language, statusBarHeight } = visit
  const device = deviceFor(page, visit)
  const cloud = cloudAddress(visit)
  const type = String(device.type)
  const local: Record<string, string> = {
    userId: account.id,
    platformType: 'app',
    apiHost: cloud,
    remoteUrl: cloud,
    tokenId: account.token,
    lang: language,
    lan: language,
    userTypeapp: String(account.userType),
    siteid: device.siteId,
    siteData: JSON.stringify({ ids: device.siteId }),
    statusBarHeight: String(statusBarHeight),
    siteDetailData: JSON.stringify({ ids: device.siteId, siteName: `Site ${device.siteId}` }),
  }
  const session: Record<string, string> = {
    sn: device.sn,
    wifiSn: device.wsn,
    inverterType: type,
    strategyId: '1',
    ...(page.front === 'miniInvSet' ? { unlocked: `super ${device.sn}` } : { setOption: '3' }),
  }
  if (isLocal(page)) {
    Object.assign(local, {
      isRemote: '0',
      inverterType: type,
      transportType: transportOf(device),
      sn: device.sn,
      firmwareVersion: device.firmware,
      protocolVersion: device.dongle.frames ? '1' : '0',
      localSn: device.sn,
      localCategory: String(device.category),
      localDeviceType: type,
      localMolCategory: '5',
      localMolDeviceType: '1',
      ...(device.category === 4 && { EvChanger: type }),
    })
    Object.assign(session, {
      LocalDomain: '1',
      RegSN: device.wsn,
      bdPwd: passwordOf(device),
      encryption: '0',
      newSafety: device.dongle.standards ? '1' : '0',
      japanOP: '0',
      batterySys: device.dongle.batterySystem ? '1' : '0',
      isMaster: device.dongle.batterySystem === 'master' ? '1' : '0',
    })
  }
  return { local, session }
}
