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

/** Some openers send these texts for missing values. */
const missing = ['null', 'undefined']

/** The addresses of servers that receive the token. */
const servers = ['domain', 'apiHost', 'backApiHost']

/** Stores the parameters of an address. Later pages read their device, server and session from storage. */
export function store(address = location.href) {
  const given = pairs(address).filter(([name]) => !isOwnedByPages(name))
  const named = Object.fromEntries(given.map(([name, value]) => [name, missing.includes(value) ? undefined : value]))
  // A token belongs to the server that has issued it.
  if (servers.some((name) => named[name] && named[name] !== known(name)))
    keepInBoth({ tokenId: undefined, token: undefined, webToken: undefined })
  take(named)
  // Kept in the session, so that another web view can't change the servers of this one.
  keep(sessionStorage, Object.fromEntries(servers.map((name) => [name, known(name)])))
  // The opener may have named the site in the shared storage only.
  if (given.length) keep(sessionStorage, { siteId: local('siteId') || undefined })
  // The name of an edition and its number bring each other: the later one decides.
  const edition = given.filter(([name]) => name === 'odm' || name === 'websiteType').pop()
  if (edition) keepInBoth({ ...findEdition(Object.fromEntries([edition])) })
  const { name: odm, websiteType } = settings.edition
  if (!local('odm') && !local('websiteType')) keepInBoth({ odm, websiteType })
}
