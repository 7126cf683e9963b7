import { settings } from './settings.ts'
import { local } from './storage.ts'

/**
 * The cloud's setting service. Two front ends keep it in one shared storage, each in its own way: one as an address,
 * the other as the number of a region.
 */
export function settingCloud(domain = local('domain')) {
  if (domain && /^https?:\/\//i.test(domain)) return domain.replace(/\/+$/, '')
  const [other, usual] = settings.settingClouds
  return !domain || domain === 'null' || domain === '1' ? usual : other
}

/** Sends a form to a cloud service. Rejects when no answer comes. */
export async function postForm(address: string, fields: Record<string, unknown>, patience = 15_000): Promise<unknown> {
  const clock = new AbortController()
  const timer = setTimeout(() => clock.abort(), patience)
  const pairs = Object.entries(fields).map(([name, value]) => [name, String(value)])
  try {
    const reply = await fetch(address, { method: 'POST', body: new URLSearchParams(pairs), signal: clock.signal })
    if (!reply.ok) throw new Error(`${address} answered ${reply.status}`)
    return await reply.json()
  } finally {
    clearTimeout(timer)
  }
}
