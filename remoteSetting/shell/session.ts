import { trusted } from '../../base/outside.ts'
import { send } from '../../base/phone.ts'
import { local, session } from '../../base/storage.ts'
import { isWeb } from './platform.ts'

/** Where a new session begins. */
export function toLogin() {
  if (isWeb()) {
    if (session('hasLogin') === '1') location.hash = '/inverter-login'
    return
  }
  const login = trusted(local('backLogin'))
  localStorage.removeItem('backLogin')
  if (login) location.replace(login)
  else send('tokenInvalidation', { lan: local('lang'), tokenMsg: '' })
}
