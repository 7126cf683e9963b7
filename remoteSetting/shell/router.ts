import { createRouter, createWebHashHistory } from 'vue-router'
import { endWithPages } from '../../base/stay.ts'
import { session } from '../../base/storage.ts'
import { inHand, isOther, learn } from '../../device/inHand.ts'
import { arrive, setOut } from './opening.ts'
import routes from './routes.ts'

// Going back to the page of another device, or opening an address in the same tab, reloads the app, so that nothing of
// the last device stays. Each entry of the history has its device; on site it is the one whose Wi-Fi the phone has joined.
const isOfOther = () => history.state?.inHand && isOther(history.state.inHand) && !session('RegSN')
if (isOfOther()) learn(history.state.inHand)
addEventListener('popstate', (event) => {
  if (event.state ? !isOfOther() : !location.hash.includes('?')) return
  event.stopImmediatePropagation()
  location.reload()
})

export const router = createRouter({ history: createWebHashHistory(), routes })
router.beforeEach(setOut)
router.beforeResolve(arrive)
router.afterEach(({ path }, _from, failure) => {
  // The login page isn't about a device yet.
  if (failure || path === '/inverter-login') return
  history.replaceState(
    { ...history.state, inHand: { ...inHand(), tokenId: session('tokenId'), domain: session('domain') } },
    '',
  )
})
endWithPages(router)
