/*
 * Leads out of the app's first page, once leaveSaved lets it: to the stored opener, the login page
 * or out of the web view.
 */
import { trusted } from '../../base/outside.ts'
import { send } from '../../base/phone.ts'
import { exit, leaveSaved } from '../../base/saves.ts'
import { isWeb } from './platform.ts'

function goOut(local: boolean) {
  const opener = local && trusted(localStorage.getItem('localBack'))
  if (opener) location.replace(opener)
  else if (isWeb()) location.hash = '/inverter-login'
  else send('closePage')
}
// No flag is passed here, so the address tells whether the page is a local one.
exit.go = () => goOut(location.hash.startsWith('#/bd'))

/** From a first page back to whoever opened it. */
export const leave = (local: boolean) => void leaveSaved(() => goOut(local))
