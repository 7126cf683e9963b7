import { encoded, type Query } from '../../base/localPage.ts'
import { send } from '../../base/phone.ts'
import { settingCloud } from '../../base/settingCloud.ts'
import { settings } from '../../base/settings.ts'
import { keep, local, session } from '../../base/storage.ts'
import { trusted } from '../../base/outside.ts'
import { tellExpired } from '../../components/dialogs.ts'

// Opens pages of the other front ends.

/** Tells the app that the session has ended; it then asks the user to log in. */
export const toLogin = () => send('tokenInvalidation', { lan: local('lang'), tokenMsg: '', type: 1 })

/** The address of the folder with this front end's start page. */
export const rootAddress = () => location.href.split(/index\.html|[?#]/)[0]!

/** Opens a page of this front end in a new web view, for pages that close theirs at the end. */
export const openAside = (path: string) => send('openUrl', { targetUrl: `${rootAddress()}index.html#${path}`, type: 3 })

/** A query in which only %, & and # are encoded, as the other front end expects it. */
const written = (query: Query) =>
  Object.entries(query)
    .map(([name, value]) => `${name}=${String(value).replace(/[%&#]/g, encodeURIComponent)}`)
    .join('&')

/** A page of the remote-setting front end that speaks with the cloud. */
export async function goRemoteSetting(route: string, params: Query = {}, hasLogin = 0, folder = 'remoteSetting') {
  if (local('remoteUrl').length < 10) {
    await tellExpired()
    return toLogin()
  }
  const query = {
    tokenId: local('tokenId'),
    lang: local('lang') || 'en_US',
    theme: local('theme') || '1',
    domain: local('userCenterDomain') || local('domain'),
    hasLogin,
    statusBarHeight: local('statusBarHeight') || 0,
    websiteType: local('websiteType') || settings.edition.websiteType,
  }
  // If the stored address isn't trusted, the copy beside this front end is opened.
  const base = (trusted(local('remoteUrl'))?.href ?? rootAddress()).replace(/\/$/, '')
  const more = Object.keys(params).length ? `&${written(params)}` : ''
  const targetUrl = `${base}/${folder}/#${route}?${written(query)}${more}`
  send('openUrl', { targetUrl, type: 2 })
}

/** The settings of a micro inverter or a rapid-shutdown unit, through the cloud. */
export function openMicroSettings(about: Record<'category' | 'deviceType' | 'sn' | 'wifiSn', string | number>) {
  microinvSettingHostFun()
  return goRemoteSetting('/Setting', about, 0, 'remoteSetting/miniInvSet')
}

/** Opens a page of another front end that speaks with the cloud. */
export function toExternalPage({ url, params = {} }: { url: string; params?: Query }) {
  const query = {
    token: local('tokenId'),
    lang: local('lang') || 'en_US',
    userType: local('userType') || 5,
    appType: local('appType') || 1,
    appVer: local('appVer'),
    statusBarHeight: local('statusBarHeight') || 0,
    versionType: local('versionType'),
    isDemo: local('isDemo'),
    ...params,
  }
  const host = local('userCenterDomain')
  send('openUrl', { targetUrl: `${url}?${encoded(query)}${host ? `&apiHost=${host}` : ''}`, type: 3 })
}

/** Opens the settings of a device on site, in the same web view, as they read the session of the login. */
export function goLocalRemoteSetting(route: string, back: string, extras: Query = {}) {
  const start = `${rootAddress()}index.html#`
  keep(localStorage, { localBack: start + back, remoteBack: start + back, backLocalLogin: `${start}/local` })
  const micro = [28, 29].includes(Number(extras.deviceType))
  const query = {
    LocalDomain: session('LocalDomain'),
    encryption: session('encryption') || 0,
    lang: local('lan') || 'en_US',
    theme: local('theme') || 1,
    websiteType: local('websiteType') || settings.edition.websiteType,
    ...extras,
  }
  if (micro) microinvSettingHostFun()
  const folder = micro ? 'remoteSetting/miniInvSet/' : 'remoteSetting/'
  location.assign(`${rootAddress()}${folder}index.html#${route}?${written(query)}`)
}

/** Leaves the cloud address that the mini-inverter app asks. */
export function microinvSettingHostFun() {
  const host = local('userCenterDomain') || settingCloud().split('/proxy')[0]
  keep(localStorage, { minInvSettingHsot: `${host}/installerApp/proxy` })
}
