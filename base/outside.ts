import { settings } from './settings.ts'

/**
 * The address as a URL if it leads to our own host or to one of `trustedHosts`; undefined for any other. From a page that
 * came over https none leads to http: on a foreign Wi-Fi anybody could answer for the host.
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
