import { keep, local, session } from '../../base/storage.ts'
import type { MicroDevice } from '../../device/micro.ts'

// The device that the pages are about. It is kept in the session, so that it survives a reload.

const given = ['category', 'deviceType', 'wifiSn', 'sn'] as const

/** The session comes first, as all tabs share local storage. */
export const isLocal = () => (session('isOnSite') || local('isLocal')) === '1'

export const deviceInHand = (): MicroDevice => ({
  category: session('category'),
  deviceType: session('deviceType'),
  sn: session('sn'),
  wsn: session('wifiSn'),
})

type Query = Partial<Record<string, unknown>>

/** Stores the device that an address names, and removes everything about the last one. */
export function begin(query: Query) {
  if (!query.sn && !query.deviceType) return false
  keep(sessionStorage, Object.fromEntries(given.map((key) => [key, query[key] ?? ''])))
  // A token and its server are stored together, so that no other tab can send it elsewhere. The usual region is 1.
  if (query.tokenId) keep(sessionStorage, { tokenId: query.tokenId, domain: query.domain || local('domain') || 1 })
  const isOnSite = query.isLocal === '1' && local('platformType') !== 'web'
  keep(sessionStorage, { isOnSite: isOnSite ? 1 : 0 })
  keep(localStorage, { isLocal: isOnSite ? 1 : undefined })
  return true
}

export type Level = 'base' | 'advanced' | 'super'

const levels: Level[] = ['base', 'advanced', 'super']

/** The level that a code has opened, for this device only. It can't be set through an address. */
const key = 'unlocked'
export const grant = (level: Level, sn: string) => sessionStorage.setItem(key, `${level} ${sn}`)
export function granted(level: Level) {
  const [opened, sn] = session(key).split(' ')
  return level === 'base' || (sn === session('sn') && levels.indexOf(opened as Level) >= levels.indexOf(level))
}
