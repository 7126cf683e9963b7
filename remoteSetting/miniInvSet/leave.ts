import { leaveNetwork } from '../../base/localPage.ts'
import { trusted } from '../../base/outside.ts'
import { send } from '../../base/phone.ts'
import { exit, leaveSaved } from '../../base/saves.ts'
import { local, session } from '../../base/storage.ts'
import { isWeb } from '../shell/platform.ts'
import { isLocal } from './visit.ts'

/** Browsers enter a device on a page of the front end that this one lies in. */
const entrance = () => location.replace(new URL('../index.html#/inverter-login', location.href))

/** Straight out of the settings on site, the phone is still on the inverter's Wi-Fi. */
function closeView() {
  if (isLocal() && session('RegSN')) leaveNetwork()
  send('closePage', { type: 1 })
}
export const close = () => void leaveSaved(closeView)

exit.go = () => {
  const opener = isLocal() && trusted(local('localBack'))
  if (opener) location.replace(opener)
  else if (isWeb()) entrance()
  else closeView()
}

/** From the first page back to whoever opened it. */
export const leave = () => void leaveSaved(exit.go)

/** Opens the login. Users of the web platform have none here. */
export function toLogin() {
  if (isWeb()) return session('hasLogin') === '1' && entrance()
  send('tokenInvalidation', { lan: local('lang'), tokenMsg: '' })
}
