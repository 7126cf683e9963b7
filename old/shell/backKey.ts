import { onBeforeUnmount } from 'vue'
import { takeBackKey } from '../../base/backKey.ts'

/** The phone's back key calls `leave` once. Pages that may stay open after it use `takeBackKey` instead. */
export function onBackKey(leave: () => void) {
  const release = takeBackKey(() => {
    leave()
    release()
  })
  onBeforeUnmount(release)
}
