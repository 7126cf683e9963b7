import type { LocationQuery } from 'vue-router'
import { settings } from '../../base/settings.ts'
import { isOwnedByPages, keep, keepInBoth, local, readJson } from '../../base/storage.ts'
import { appLanguages, chooseLanguage } from './languages.ts'
import { rootAddress } from './openers.ts'
import { setThemeColor } from './store.ts'

// Two ways in: the app calls `nativeLoginEntry` with what it knows of its user, or opens a page whose address says it.

/** Keeps what the address brings; every later page takes it from storage. */
export async function takeAddress(query: LocationQuery) {
  if (!query.tokenId && !query.lang) return
  const given = Object.entries(query).filter(([name]) => !isOwnedByPages(name))
  const server = local('userCenterDomain')
  keepInBoth(Object.fromEntries(given))
  keepRegion(query.domain)
  // A token belongs to the server that gave it out.
  const changed = local('userCenterDomain') && local('userCenterDomain') !== server
  if (changed && !query.tokenId) keepInBoth({ tokenId: undefined })
  setThemeColor(Number(query.theme) === 2 ? 'theme-dark' : 'theme-light')
  keep(sessionStorage, { jumpToH5Flag: 1 })
  await chooseLanguage(String(query.lang))
}

/** The region's number, or the address of a user centre, which stands in region 1. */
function keepRegion(domain: unknown) {
  const isRegion = domain !== null && domain !== '' && [0, 1].includes(Number(domain))
  // In both storages, as the address of the setting cloud follows from the region, which is read from the session first.
  keepInBoth({ domain: isRegion ? domain : 1, userCenterDomain: isRegion ? undefined : domain || undefined })
}

interface Payload {
  lang?: string
  isHelp?: boolean
  isLocal?: boolean
  domain?: number | string
  tokenId?: string
  userType?: number
  userName?: string
  userId?: string
  dissManageFlag?: unknown
  version?: string
  isDemo?: boolean
  verFlag?: number
  userNameapp?: string
  passwordapp?: string
}

function read(encoded: string): Payload {
  const text = decodeURIComponent(atob(encoded))
  try {
    return JSON.parse(text)
  } catch (cause) {
    throw new Error(`参数格式不正确${cause}`)
  }
}

/** The app's own entry: keeps the session and goes to where this user starts. */
export async function nativeLoginEntry(encoded: string, open: (path: string) => unknown) {
  keep(localStorage, { isInstallerSetting: 0 })
  if (!encoded) throw new Error('没有必传参数,参数不能为空')
  const { passwordapp: _, ...payload } = read(encoded)
  keep(localStorage, { role: 5 })
  await chooseLanguage(payload.lang, appLanguages)
  if (payload.isHelp) {
    keep(localStorage, { help_1: 1 })
    return open('/Helps')
  }
  if (payload.isLocal) return open('/localin')

  const { tokenId, userType, userName, dissManageFlag, version, verFlag } = payload
  keepRegion(payload.domain)
  keep(localStorage, {
    tokenId,
    userTypeapp: userType,
    userType_help: userType,
    userType,
    accountName: userName,
    loginName: userName,
    userNameapp: userName,
    userId: payload.isDemo ? settings.demoUserId : payload.userId,
    dissManageFlag,
    version,
  })
  keep(sessionStorage, { userData: JSON.stringify(payload) })

  if (userType === 5) {
    keep(localStorage, { verArrFlag: JSON.stringify({ [String(userName)]: verFlag }) })
    return verFlag === 2 ? open('/main/home') : openSibling('/main')
  }
  keep(localStorage, { role: 3 })
  if (payload.userNameapp) keep(localStorage, { userNameapp: payload.userNameapp })
  openSibling(`/agentIndex/${local('lang') === 'zh_CN' ? 'monitoring' : 'news'}`)
}

/** The app's package holds an older front end beside this one. */
export const openSibling = (path: string) => location.assign(`${rootAddress()}V4/index.html#${path}`)

/** Inside the app's package some users belong to the older front ends. */
export function startElsewhere() {
  const isInstaller = local('userTypeapp') !== '5'
  if (!settings.packaged) return
  if (isInstaller && local('agentOrInstallRemote') === '1')
    return keep(localStorage, { agentOrInstallRemote: undefined })
  if (!local('tokenId')) return
  if (isInstaller && local('agentOrInstallReLoginV5') === '1') {
    keep(localStorage, { agentOrInstallReLoginV5: undefined })
    return openSibling('/agentIndex/monitoring')
  }
  if (local('v4logout') === '1') return location.assign(`${location.href.split('www')[0]}www/index.html#/`)
  const styles = (readJson(local('verArrFlag')) ?? {}) as Record<string, unknown>
  if (!local('v4logout') && Number(styles[String(local('userNameapp'))]) === 1) openSibling('/')
}
