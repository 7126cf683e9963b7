import { onBeforeUnmount } from 'vue'
import type { Router } from 'vue-router'
import { takeBackKey } from '../../base/backKey.ts'
import { send } from '../../base/phone.ts'

/** While the page is in front, the phone's back key does this in place of closing it. */
export function onBackKey(leave: () => void) {
  const release = takeBackKey(() => {
    leave()
    release()
  })
  onBeforeUnmount(release)
}

/** To the page before; the first one of a web view closes it. */
export const stepBack = (router: Router) => (history.state?.back ? router.back() : send('closePage', { type: 1 }))
