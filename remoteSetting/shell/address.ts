import { settings } from '../../base/settings.ts'
import { keepInBoth, local, ownedByPages, session } from '../../base/storage.ts'
import { findEdition } from './editions.ts'

/** Who is logged in. It belongs to the server that gave it out. */
const tokens = ['tokenId', 'token', 'webToken']
/** What belongs to one device, and is not always named with the next. */
const facts = ['wifiSn', 'inverterType', 'transportType', 'safety', 'setOption', 'pileType']
const forget = (names: string[]) => keepInBoth(Object.fromEntries(names.map((name) => [name, undefined])))

/** The pairs of a hash query. A value ends at its second "=", and stays as it is where it can't be decoded. */
export const pairs = (address: string) =>
  (address.slice(address.indexOf('#') + 1).split('?')[1] ?? '')
    .split('&')
    .filter(Boolean)
    .map((pair): [string, string] => {
      const [name = '', value = ''] = pair.split('=')
      try {
        return [name, decodeURIComponent(value)]
      } catch {
        return [name, value]
      }
    })

/** Openers write what they don't have as the text "null". */
const known = (value: unknown) => value !== undefined && value !== 'null' && value !== 'undefined'

/** Every later page takes its device, server and session from storage: here an opener's address gets there. */
export function store(address = location.href) {
  const given = pairs(address).filter(([name]) => !ownedByPages.includes(name))
  const named = (key: string) => given.filter(([name]) => name === key).pop()?.[1]
  const [domain, sn] = [named('domain'), named('sn')]
  if (domain && domain !== (session('domain') || local('domain'))) forget(tokens)
  // A new web view finds what another one has left of the last device.
  const before = session('sn') || local('sn')
  if (sn && before && sn !== before) forget(facts)

  for (const [name, value] of given) {
    keepInBoth({ [name]: known(value) ? value : undefined })
    const found = name === 'odm' || name === 'websiteType' ? findEdition({ [name]: value }) : undefined
    if (found) keepInBoth(found)
  }
  const { name: odm, websiteType } = settings.edition
  if (!local('odm') && !local('websiteType')) keepInBoth({ odm, websiteType })
}

/** In a tab that is open already an address can name another device than the one in hand. */
export const namesAnother = (query: Record<string, unknown>) =>
  ['sn', 'wifiSn', 'inverterType'].some((name) => known(query[name]) && query[name] !== sessionStorage.getItem(name))
