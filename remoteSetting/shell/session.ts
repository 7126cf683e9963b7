import { trusted } from '../../base/outside.ts'
import { send } from '../../base/phone.ts'
import { keepInBoth, local, session } from '../../base/storage.ts'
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

/** Where a new session begins. */
export function toLogin() {
  if (isWeb()) {
    if (session('hasLogin') === '1') location.hash = '#/inverter-login'
    return
  }
  const login = trusted(local('backLogin'))
  localStorage.removeItem('backLogin')
  if (login) location.replace(login)
  else send('tokenInvalidation', { lan: local('lang'), tokenMsg: '' })
}
