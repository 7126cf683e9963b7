import { settings } from './settings.ts'
import { known } from './storage.ts'

/**
 * The cloud's setting service. Two front ends keep it in one shared storage, each in its own way: one as an address,
 * the other as the number of a region.
 */
export function settingCloud(domain = known('domain')) {
  if (domain && /^https?:\/\//i.test(domain)) return domain.replace(/\/+$/, '')
  const [other, usual] = settings.settingClouds
  return !domain || domain === 'null' || domain === '1' ? usual : other
}
