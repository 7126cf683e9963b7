import { settings } from '../../base/settings.ts'
import { keepInBoth, local } from '../../base/storage.ts'
import { findEdition } from './editions.ts'

/** Only pages may set these: a prepared link must not grant a level, a password or an address to open. */
const ownedByPages = 'setOption unlocked showAll bdPwd safety setFrom fromNetwork selftesturl'.split(' ')
/** Who is logged in. It belongs to the server that gave it out. */
const tokens = ['tokenId', 'token', 'webToken']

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
  const domain = given.filter(([name]) => name === 'domain').pop()?.[1]
  if (domain && domain !== local('domain') && !given.some(([name]) => name === 'tokenId')) {
    keepInBoth(Object.fromEntries(tokens.map((name) => [name, undefined])))
  }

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
  ['sn', 'wifiSn'].some((name) => known(query[name]) && query[name] !== sessionStorage.getItem(name))
