import { local } from './storage.ts'
/** The phone draws its status bar over the page: how high it is, as a length for styles. */
export function statusBar() {
  const height = Number(local('statusBarHeight'))
  return height > 0 ? `${height}px` : 'env(safe-area-inset-top, 0px)'
}
