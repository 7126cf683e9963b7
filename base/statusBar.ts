/** The phone draws its status bar over the page: how high it is, as a length for styles. */
export function statusBar() {
  const height = Number(localStorage.getItem('statusBarHeight'))
  return height > 0 ? `${height}px` : 'env(safe-area-inset-top, 0px)'
}
