import { keep, local, session } from '../../base/storage.ts'
import type { MicroDevice } from '../../device/micro.ts'

// Which device the pages are about. It stays in the session, so that they can load anew.

const given = ['category', 'deviceType', 'wifiSn', 'sn'] as const

/** All tabs share what the opener left: each one goes by its own visit first. */
export const isLocal = () => (session('isOnSite') || local('isLocal')) === '1'

export const deviceInHand = (): MicroDevice => ({
  category: session('category'),
  deviceType: session('deviceType'),
  sn: session('sn'),
  wsn: session('wifiSn'),
})

type Query = Partial<Record<string, unknown>>

/** An address that names a device begins a visit to it, and nothing of an earlier one stays. */
export function begin(query: Query) {
  if (!query.sn && !query.deviceType) return false
  keep(sessionStorage, Object.fromEntries(given.map((key) => [key, query[key] ?? ''])))
  // A token comes with the server that it belongs to.
  if (query.tokenId) keep(sessionStorage, { tokenId: query.tokenId, domain: query.domain || undefined })
  const isOnSite = query.isLocal === '1' && local('platformType') !== 'web'
  keep(sessionStorage, { isOnSite: isOnSite ? 1 : 0 })
  keep(localStorage, { isLocal: isOnSite ? 1 : undefined })
  return true
}

export type Level = 'base' | 'advanced' | 'super'

const levels: Level[] = ['base', 'advanced', 'super']

/** What a code has opened, for this device only. No address can bring it. */
const key = 'unlocked'
export const grant = (level: Level, sn: string) => sessionStorage.setItem(key, `${level} ${sn}`)
export function granted(level: Level) {
  const [opened, sn] = session(key).split(' ')
  return level === 'base' || (sn === session('sn') && levels.indexOf(opened as Level) >= levels.indexOf(level))
}
