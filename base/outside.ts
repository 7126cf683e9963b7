import { settings } from './settings.ts'

/**
 * The address as a URL if it leads to our own host or to one of `trustedHosts`; undefined for any other. A page that came
 * over https opens no http address: on a foreign Wi-Fi, anybody could answer for the host.
 */
export function trusted(address: string | null | undefined): URL | undefined {
  const url = address && parsed(address)
  if (!url || !/^https?:$/.test(url.protocol)) return
  if (url.protocol === 'http:' && location.protocol === 'https:') return
  return url.host === location.host || settings.trustedHosts.includes(url.host) ? url : undefined
}

/**
 * A query as the phone and other front ends expect it, not encoded. Only & and # are, so that no value can add a
 * parameter, such as another server.
 */
export const plainQuery = (query: Record<string, unknown>) =>
  Object.entries(query)
    .map(([name, value]) => `${name}=${String(value).replace(/[&#]/g, encodeURIComponent)}`)
    .join('&')

function parsed(address: string) {
  try {
    return new URL(address, location.href)
  } catch {
    return undefined
  }
}
