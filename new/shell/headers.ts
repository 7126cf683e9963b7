import { settings } from '../../base/settings.ts'
import { getCurrentparam } from './address.ts'
import { getUUID } from './fingerprint.ts'
import { sessionToken } from './session.ts'
import { storage } from './storage.ts'

/** The type of the app: for some features the settings name it, otherwise the address. */
function appType(): string {
  const feature = settings.featureAppTypes.filter(({ path }) => location.href.includes(path)).pop()
  return String(feature?.appType ?? (getCurrentparam('appType') || 4))
}

/** The headers of every request. Those without a value aren't sent. A `platform` of the caller wins over the app's own. */
export function getHeadersByChannel(path: string, platform?: unknown) {
  const proxy = getCurrentparam('anyProxy') === '1'
  const owner = proxy || appType() === '1'
  const lang = storage.getActiveLangs()
  const token = sessionToken()
  return {
    deviceType: 1,
    token,
    lang,
    version: getCurrentparam('versionType'),
    websiteType: settings.edition.websiteType ?? 0,
    appVer: getCurrentparam('appVer') || localStorage.getItem('appVer'),
    source: (owner && getCurrentparam('source')) || 1,
    platform: platform ?? (owner ? 1 : 2),
    ...(owner && {
      tokenId: token,
      'x-transaction-id': `${getUUID(path)}-${Math.floor(Math.random() * Math.random() * 1e6)}-${Date.now()}`,
    }),
    ...((proxy || !owner) && { deviceId: getUUID(path) }),
  }
}
