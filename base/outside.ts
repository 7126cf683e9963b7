import { settings } from './settings.ts'

/**
 * An address from storage, a query or a server, when it leads to the own host or to one that the settings name. What was
 * enciphered stays so: on a foreign Wi-Fi anybody could answer for the host.
 */
export function trusted(address: string | null | undefined): URL | undefined {
  const url = address && parsed(address)
  if (!url || !/^https?:$/.test(url.protocol)) return
  if (url.protocol === 'http:' && location.protocol === 'https:') return
  return url.host === location.host || settings.trustedHosts.includes(url.host) ? url : undefined
}

function parsed(address: string) {
  try {
    return new URL(address, location.href)
  } catch {
    return undefined
  }
}
