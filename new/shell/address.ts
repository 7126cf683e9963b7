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

/** What the first page is about: pages opened from it may read it too. */
const subjects = ['siteId', 'isDemo', 'websiteType', 'sceneSetId'] as const

/** Say which device it is about, */
const numbers = ['sn', 'wifiSn', 'deviceSn', 'deviceId', 'adapterWsn', 'adapterId', 'addLoadId'] as const
/** and these what is known of it. */
const ofDevice = [
  ...numbers,
  'deviceType',
  'category',
  'inverterType',
  'firmwareVersion',
  'adapterDeviceType',
  'isFromAdapter',
  'showAddLoadType',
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

/** A device's password is handed over once in the address, and from then on only kept here, for the server it is of. */
let password = { text: getUrlParam(opened, 'pwd'), apiHost: getUrlParam(opened, 'apiHost') }

export const keepPassword = (text: string, apiHost = '') => {
  password = { text, apiHost }
}

const includes = (names: readonly string[], name: string) => names.includes(name)

export function getCurrentparam(name: string): string {
  if (name === 'pwd') return password.apiHost === getCurrentparam('apiHost') ? password.text : ''
  const { href } = location
  // What stands before the route is that of the first page, whose device need not be this one's.
  const own = href !== opened && includes(ofDevice, name)
  return getUrlParam(own ? href.slice(href.indexOf('#') + 1) : href, name)
}

const said = Object.fromEntries(
  [...general, ...subjects, ...ofDevice]
    .map((name) => [name, getUrlParam(opened, name)] as const)
    .filter(([, value]) => value),
)

/** Pages never name another server or token than the phone did: only an address that is opened over them does. */
export const isOtherSession = (address: string) =>
  ['apiHost', 'token'].some((name) => ![said[name], ''].includes(getUrlParam(address, name)))

type Query = Record<string, unknown>

const isOther = (query: Query, { siteId, ...known }: Query) =>
  Boolean(query.siteId && siteId && query.siteId !== siteId) ||
  numbers.some((name) => query[name] && !numbers.some((other) => known[other] === query[name]))

const pick = (query: Query, names: readonly string[]) =>
  Object.fromEntries(names.filter((name) => query[name]).map((name) => [name, String(query[name])]))

/**
 * What an address takes over where it doesn't say it itself: the session's parameters, and who the page before it was
 * about. Of another device it only takes what the phone has said of that one.
 */
export function getUrlGeneralInfo(query: Query = {}, before: Query = said): Record<string, string> {
  const same = [before, said].find((known) => !isOther(query, known))
  return { ...pick(said, general), ...pick(same ?? before, subjects), ...pick(same ?? {}, ofDevice) }
}

/** Those of them that say nothing about what a page shows. */
export const isGeneral = (name: string) => includes(general, name)
