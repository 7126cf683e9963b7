import { onBeforeUnmount } from 'vue'
import { takeBackKey } from '../../base/backKey.ts'

/** While the page is in front, the phone's back key does this in place of closing it. */
export function onBackKey(leave: () => void) {
  const release = takeBackKey(() => {
    leave()
    release()
  })
  onBeforeUnmount(release)
}
