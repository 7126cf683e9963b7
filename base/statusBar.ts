import { local } from './storage.ts'

/** The height of the phone's status bar, which is drawn over the page, as a CSS length. */
export function statusBar() {
  const height = Number(local('statusBarHeight'))
  return height > 0 ? `${height}px` : 'env(safe-area-inset-top, 0px)'
}
