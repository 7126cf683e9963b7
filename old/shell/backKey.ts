import { onBeforeUnmount } from 'vue'
import { onPush, send } from '../../base/phone.ts'

let inFront: (() => void) | undefined

/** While the page is in front, the phone's back key does this in place of closing it. */
export function onBackKey(leave: () => void) {
  inFront = leave
  send('backConfirm', { confirm: 1 })
  const stop = onPush(({ event }) => {
    if (event !== 'physicalKeyBack' || inFront !== leave) return
    leave()
    release()
  })
  function release() {
    stop()
    // The next page may have taken the key already.
    if (inFront !== leave) return
    inFront = undefined
    send('backConfirm', { confirm: 0 })
  }
  onBeforeUnmount(release)
}
