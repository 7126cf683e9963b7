import { settings } from './settings.ts'
import { known } from './storage.ts'

/**
 * The address of the cloud's setting service. Two front ends keep it under the same storage key, one as an address, the
 * other as the number of a region.
 */
export function settingCloud(domain = known('domain')) {
  if (domain && /^https?:\/\//i.test(domain)) return domain.replace(/\/+$/, '')
  const [other, usual] = settings.settingClouds
  return !domain || domain === 'null' || domain === '1' ? usual : other
}
