import { trusted } from '../../base/outside.ts'
import { send } from '../../base/phone.ts'
import { keepInBoth, local, session } from '../../base/storage.ts'
import { closeToast } from '../../base/toast.ts'
import { isWeb } from './platform.ts'
import { exchangeToken } from './requests.ts'

/** A browser comes with a token that is good for one exchange. Where that fails, the old session stays. */
export async function exchangeWebToken(address = location.href) {
  const query = new URLSearchParams(address.split('?')[1])
  const webToken = query.get('webToken')
  if (!webToken || query.get('tokenId') || query.get('platformType') !== 'web') return
  const reply = await exchangeToken(webToken).catch(() => undefined)
  if (!reply?.success || !reply.result) return
  keepInBoth({ tokenId: reply.result })
}

let told: Promise<unknown> | undefined

/** Says once that the session has ended, then leads to where a new one begins. */
export function sessionEnded() {
  told ??= import('../../base/dialogs.ts')
    .then(({ tellExpired }) => {
      // The page that asked says that nothing came, which is no news here.
      requestAnimationFrame(closeToast)
      return tellExpired()
    })
    .then(() => {
      told = undefined
      toLogin()
    })
}

function toLogin() {
  if (isWeb()) {
    if (session('hasLogin') === '1') location.hash = '#/inverter-login'
    return
  }
  const login = trusted(local('backLogin'))
  localStorage.removeItem('backLogin')
  if (login) location.replace(login)
  else send('tokenInvalidation', { lan: local('lang'), tokenMsg: '' })
}
