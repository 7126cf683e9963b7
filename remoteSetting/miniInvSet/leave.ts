import { trusted } from '../../base/outside.ts'
import { send } from '../../base/phone.ts'
import { local } from '../../base/storage.ts'
import { isWeb } from '../shell/platform.ts'
import { isLocal } from './visit.ts'

const login = () => location.replace(new URL('../index.html#/inverter-login', location.href))

export const close = () => send('closePage', { type: 1 })

/** From the first page back to whoever opened it. */
export function leave() {
  const opener = isLocal() && trusted(local('localBack'))
  if (opener) location.replace(opener)
  else if (isWeb()) login()
  else close()
}

export function sessionEnded() {
  if (isWeb()) login()
  else send('tokenInvalidation', { lan: local('lang'), tokenMsg: '' })
}
