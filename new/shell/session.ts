import { send } from '../../base/phone.ts'
import { asOpened, decoded, getCurrentparam } from './address.ts'
import { storage } from './storage.ts'

/** Without its last slash. Any other text is no server. */
const webAddress = (text: string) => (/^https?:\/\//i.test(text) ? text.replace(/\/+$/, '') : '')

export const server = () => webAddress(getCurrentparam('apiHost'))

/** The token is kept together with its server, as no other server may get it. */
function keepToken(token: string) {
  storage.setToken(token)
  localStorage.setItem('tokenHost', server())
}

export function sessionToken(to = server()): string {
  const foreign = to && to !== localStorage.getItem('tokenHost')
  return (to === server() && getCurrentparam('token')) || (foreign ? '' : storage.getToken())
}

/** Stores what the phone gave in the address, for pages that are opened without it. */
export function keepSession() {
  const token = getCurrentparam('token')
  if (token) keepToken(token)
  else if (localStorage.getItem('tokenHost') === null)
    localStorage.setItem('tokenHost', webAddress(decoded(storage.getApiHost())))
  storage.setActiveLangs(asOpened('lang'))
  localStorage.setItem('statusBarHeight', asOpened('statusBarHeight') || '0')
  // Other front ends send their tokens there: not to a server at which nobody is logged in.
  if (!server() || sessionToken()) localStorage.setItem('backApiHost', asOpened('apiHost'))
}

interface Reply {
  result?: unknown
  message?: string | null
  tokenMsg?: string
}

/** Some result codes of the cloud lead to another page, or tell the phone that the session has ended. */
export function handleCodeJumps(code: number | undefined, body: Reply) {
  const { token, email } = (body.result ?? {}) as { token?: string; email?: string }
  const leave = (path: string) => {
    if (token) keepToken(token)
    location.assign(`${location.origin}${path}`)
  }
  if (code === 9) leave(email ? `/email-verification?email=${encodeURIComponent(email)}` : '/login')
  if (code === 12 && !location.href.includes('/system-information/account-information')) leave('/reset-password')
  if (code === 10020002)
    send('tokenInvalidation', { lang: storage.getActiveLangs(), tokenMsg: body.tokenMsg || body.message, type: 1 })
}
