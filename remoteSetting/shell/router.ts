import { createRouter, createWebHashHistory } from 'vue-router'
import { endWithPages } from '../../base/stay.ts'
import { session } from '../../base/storage.ts'
import { inHand, isOther, learn } from '../../device/inHand.ts'
import { arrive, setOut } from './opening.ts'
import routes from './routes.ts'

// No device takes the place of another one under an open page: Back to the page of an earlier one, and an address that comes
// into an open tab, load anew. Each entry of the history knows whom it is about; on site the phone's Wi-Fi decides.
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
  // The login is about nobody yet.
  if (failure || path === '/inverter-login') return
  history.replaceState(
    { ...history.state, inHand: { ...inHand(), tokenId: session('tokenId'), domain: session('domain') } },
    '',
  )
})
endWithPages(router)
