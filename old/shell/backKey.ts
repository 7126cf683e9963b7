import { onBeforeUnmount } from 'vue'
import { takeBackKey } from '../../base/backKey.ts'

/** The phone's back key leaves the page by this, once. A page that may stay after a question keeps it: `takeBackKey`. */
export function onBackKey(leave: () => void) {
  const release = takeBackKey(() => {
    leave()
    release()
  })
  onBeforeUnmount(release)
}
