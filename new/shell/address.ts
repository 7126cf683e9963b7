/** Parameters of the session, which every page gets: the phone gives them when it opens the web view. */
const ofSession = [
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

/** What a page is about beside its device. Pages that it opens get them, too. */
const subjects = ['siteId', 'isDemo', 'websiteType', 'sceneSetId'] as const

/** Any of these says which device a page is about. */
const numbers = ['sn', 'wifiSn', 'deviceSn', 'deviceId', 'adapterWsn', 'adapterId', 'addLoadId'] as const
/** All that a page is told of its device. It never holds for another one. */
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

/** The parameters of a query text, not decoded. */
export function getQueryString(text = location.search || location.href.slice(location.href.indexOf('?') + 1)) {
  const query: Record<string, string> = {}
  for (const piece of text.slice(text.lastIndexOf('?') + 1).split('&')) {
    const [name, value] = piece.split('=')
    if (value !== undefined) query[name!] = value
  }
  return query
}

/** A parameter of an address, not decoded. Where it stands twice, the one behind the route wins. */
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

/** A device's password stands only in the address that the phone opens. It is kept here, and sent to no other server. */
let password = { text: getUrlParam(opened, 'pwd'), apiHost: getUrlParam(opened, 'apiHost') }

export const keepPassword = (text: string, apiHost = '') => {
  password = { text, apiHost }
}

const includes = (names: readonly string[], name: string) => names.includes(name)

export function getCurrentparam(name: string): string {
  if (name === 'pwd') return password.apiHost === getCurrentparam('apiHost') ? password.text : ''
  const { href } = location
  // The part before the route is still about the device of the first page. This page may show another one.
  const onlyRoute = href !== opened && includes(ofDevice, name)
  return getUrlParam(onlyRoute ? href.slice(href.indexOf('#') + 1) : href, name)
}

/** All of the parameters above that the phone has given. */
const fromPhone = Object.fromEntries(
  [...ofSession, ...subjects, ...ofDevice]
    .map((name) => [name, getUrlParam(opened, name)] as const)
    .filter(([, value]) => value),
)

/** Pages never name another server or token than the phone did: only an address that is opened over them does. */
export const isOtherSession = (address: string) =>
  ['apiHost', 'token'].some((name) => ![fromPhone[name], ''].includes(getUrlParam(address, name)))

type Query = Record<string, unknown>

/** Whether a query names a site or a device that `known` isn't about. */
const isOther = (query: Query, { siteId, ...known }: Query) =>
  Boolean(query.siteId && siteId && query.siteId !== siteId) ||
  numbers.some((name) => query[name] && !numbers.some((other) => known[other] === query[name]))

const pick = (query: Query, names: readonly string[]) =>
  Object.fromEntries(names.filter((name) => query[name]).map((name) => [name, String(query[name])]))

/**
 * The parameters that are added to the address of the next page: those of the session, and what the page `before` it was
 * about. Where the next page names another device, nothing said of the device before is added.
 */
export function getUrlGeneralInfo(query: Query = {}, before: Query = fromPhone): Record<string, string> {
  const same = [before, fromPhone].find((known) => !isOther(query, known))
  return { ...pick(fromPhone, ofSession), ...pick(same ?? before, subjects), ...pick(same ?? {}, ofDevice) }
}

/** Whether it is a parameter of the session, which says nothing about what a page shows. */
export const isOfSession = (name: string) => includes(ofSession, name)
