import { settings } from '../../base/settings.ts'
import { getCurrentparam } from './address.ts'
import { getUUID } from './fingerprint.ts'
import { sessionToken } from './session.ts'
import { storage } from './storage.ts'

/** The app type that the address or, for some features, the settings name. */
function appType(): string {
  const feature = settings.featureAppTypes.filter(({ path }) => location.href.includes(path)).pop()
  return String(feature?.appType ?? (getCurrentparam('appType') || 4))
}

/** What the cloud wants to know of the app. A value of nothing leaves the header out. */
export function getHeadersByChannel(request: { path: string; headers?: Record<string, unknown> }) {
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
    platform: request.headers?.platform ?? (owner ? 1 : 2),
    ...(owner && {
      tokenId: token,
      'x-transaction-id': [getUUID(request.path), Math.floor(Math.random() * Math.random() * 1e6), Date.now()].join(
        '-',
      ),
    }),
    ...((proxy || !owner) && { deviceId: getUUID(request.path) }),
  }
}
