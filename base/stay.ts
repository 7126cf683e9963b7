import type { Router } from 'vue-router'

/** Aborted by each navigation, so that what one page has begun doesn't go on over the next. */
let stay = new AbortController()

export const staying = () => stay.signal

let leftAt = -Infinity
export const beginLeaving = () => void (leftAt = Date.now())
/** The browser and the phone take a moment to leave a page. A second tap on Save would then save twice. */
export const isLeaving = () => Date.now() - leftAt < 1000

export function endWithPages(router: Router) {
  const { back, go } = router
  router.back = () => {
    beginLeaving()
    back()
  }
  router.go = (by) => {
    beginLeaving()
    go(by)
  }
  router.afterEach((_to, _from, failure) => {
    leftAt = -Infinity
    if (failure) return
    stay.abort()
    stay = new AbortController()
  })
}

/** The error that ends what its page has begun once that was left. No message is shown for it. */
export const pageLeft = () => new DOMException('The page was left', 'AbortError')
