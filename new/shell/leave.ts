import { plainQuery } from '../../base/outside.ts'
import { send } from '../../base/phone.ts'
import { leaveSaved } from '../../base/saves.ts'
import { asOpened, decoded, getCurrentparam } from './address.ts'
import { router } from './router.ts'
import { sessionToken } from './session.ts'
import { storage } from './storage.ts'

export const closePage = () => void leaveSaved(() => send('closePage'))

/** Back to the page that opened this one. Where the app itself opened it, the web view is closed. */
export const goBack = () => (router.currentRoute.value.query.from ? router.back() : closePage())

/** Opens a page of another front end in a web view of its own; `type` is 2 for the remote settings, else 4. */
export function toExternalPage(
  { url, params = {} }: { url: string; params?: Record<string, string | number> },
  type = 4,
) {
  const host = asOpened('apiHost')
  const query = {
    token: sessionToken(),
    tokenId: sessionToken(),
    lang: storage.getActiveLangs() || 'en_US',
    theme: storage.getActiveTheme() === 'light' ? 1 : 2,
    userType: getCurrentparam('userType'),
    domain: host,
    appType: getCurrentparam('appType'),
    appVer: getCurrentparam('appVer'),
    statusBarHeight: storage.getstatusBarHeight(),
    ...params,
    ...(host && { apiHost: decoded(host) }),
  }
  send('openUrl', { targetUrl: `${url}?${plainQuery(query)}`, type })
}

/** Opens a page of the remote settings, which the cloud server hosts. */
export function openRemoteSettings(path: string, params: Record<string, string | number>) {
  const version = encodeURIComponent(getCurrentparam('versionType').toLowerCase())
  const folder = [decoded(asOpened('apiHost')), version, 'remoteSetting'].filter(Boolean).join('/')
  toExternalPage({ url: `${folder}/#${path}`, params }, 2)
}
