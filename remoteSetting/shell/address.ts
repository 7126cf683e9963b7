import { settings } from '../../base/settings.ts'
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
  if (domain && domain !== localStorage.getItem('domain') && !given.some(([name]) => name === 'tokenId')) {
    for (const name of tokens) keep(name, undefined)
  }

  for (const [name, value] of given) {
    keep(name, known(value) ? value : undefined)
    const found = name === 'odm' || name === 'websiteType' ? findEdition({ [name]: value }) : undefined
    if (found) keepEdition(found)
  }
  if (!localStorage.getItem('odm') && !localStorage.getItem('websiteType')) {
    keepEdition({ odm: settings.edition.name, websiteType: String(settings.edition.websiteType) })
  }
}

/** In a tab that is open already an address can name another device than the one in hand. */
export const namesAnother = (query: Record<string, unknown>) =>
  ['sn', 'wifiSn'].some((name) => known(query[name]) && query[name] !== sessionStorage.getItem(name))

function keep(name: string, value: string | undefined) {
  for (const storage of [localStorage, sessionStorage]) {
    if (value === undefined) storage.removeItem(name)
    else storage.setItem(name, value)
  }
}

function keepEdition({ odm, websiteType }: { odm: string; websiteType: string }) {
  keep('odm', odm)
  keep('websiteType', websiteType)
}
