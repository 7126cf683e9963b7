import { trusted } from '../../base/outside.ts'
import { send } from '../../base/phone.ts'
import { isWeb } from './platform.ts'

/** From a first page back to whoever opened it. */
export function leave(local: boolean) {
  const opener = local && trusted(localStorage.getItem('localBack'))
  if (opener) location.replace(opener)
  else if (isWeb()) location.hash = '/inverter-login'
  else send('closePage')
}
