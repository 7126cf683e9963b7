/** What the phone says on opening and every page of the session may need. */
const general = [
  'token',
  'lang',
  'apiHost',
  'statusBarHeight',
  'appType',
  'appVer',
  'versionType',
  'source',
  'anyProxy',
  'userType',
  'nav',
  'tempType',
  'theme',
] as const

/** Who the first page is about: pages opened from it may read it too. */
const subjects = [
  'siteId',
  'sn',
  'wifiSn',
  'deviceSn',
  'deviceId',
  'deviceType',
  'category',
  'inverterType',
  'firmwareVersion',
  'isDemo',
  'websiteType',
  'adapterDeviceType',
  'adapterWsn',
  'adapterId',
  'addLoadId',
  'isFromAdapter',
  'showAddLoadType',
  'sceneSetId',
] as const

export function decoded(text: string): string {
  try {
    return decodeURIComponent(text)
  } catch {
    return text // a bare "%"
  }
}

/** The pairs of a query as they stand, not decoded. */
export function getQueryString(text = location.search || location.href.slice(location.href.indexOf('?') + 1)) {
  const query: Record<string, string> = {}
  for (const piece of text.slice(text.lastIndexOf('?') + 1).split('&')) {
    const [name, value] = piece.split('=')
    if (value !== undefined) query[name!] = value
  }
  return query
}

/** A parameter of an address as it stands. That of the route comes last in the address and wins. */
const raw = (url: string, name: string): string =>
  url
    .split(/[?#&]/)
    .filter((piece) => piece.startsWith(`${name}=`))
    .pop()
    ?.slice(name.length + 1) ?? ''

export const getUrlParam = (url: string, name: string): string => decoded(raw(url, name))

const opened = location.href

/** A parameter of the address that the phone opened, not decoded. */
export const asOpened = (name: string) => raw(opened, name)

/** A device's password is handed over once in the address, and from then on only kept here. */
let password = getUrlParam(opened, 'pwd')

export const keepPassword = (text: string) => {
  password = text
}

export const getCurrentparam = (name: string): string => (name === 'pwd' ? password : getUrlParam(location.href, name))

const said = Object.fromEntries(
  [...general, ...subjects].map((name) => [name, getUrlParam(opened, name)] as const).filter(([, value]) => value),
)

/** The parameters that stay in the address of every page. */
export const getUrlGeneralInfo = (): Record<string, string> => said

/** Those of them that say nothing about what a page shows. */
export const isGeneral = (name: string) => (general as readonly string[]).includes(name)
