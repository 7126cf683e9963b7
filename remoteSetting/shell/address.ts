import { settings } from '../../base/settings.ts'
import { isOwnedByPages, keep, keepInBoth, known, local } from '../../base/storage.ts'
import { take } from '../../device/inHand.ts'
import { findEdition } from './editions.ts'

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

/** Openers write what they don't have as a text, too. */
const missing = ['null', 'undefined']

/** Where pages send a token to. */
const servers = ['domain', 'apiHost', 'backApiHost']

/** Every later page takes its device, server and session from storage: here an opener's address gets there. */
export function store(address = location.href) {
  const given = pairs(address).filter(([name]) => !isOwnedByPages(name))
  const named = Object.fromEntries(given.map(([name, value]) => [name, missing.includes(value) ? undefined : value]))
  // Who is logged in belongs to the server that gave it out.
  if (servers.some((name) => named[name] && named[name] !== known(name)))
    keepInBoth({ tokenId: undefined, token: undefined, webToken: undefined })
  take(named)
  // What another web view leaves later is not the server of this one's user.
  keep(sessionStorage, Object.fromEntries(servers.map((name) => [name, known(name)])))
  // The name of an edition and its number bring each other: the later one decides.
  const edition = given.filter(([name]) => name === 'odm' || name === 'websiteType').pop()
  if (edition) keepInBoth({ ...findEdition(Object.fromEntries([edition])) })
  const { name: odm, websiteType } = settings.edition
  if (!local('odm') && !local('websiteType')) keepInBoth({ odm, websiteType })
}
