import type { Router } from 'vue-router'

/** Aborted by each navigation, so that what one page has begun doesn't go on over the next. */
let stay = new AbortController()

export const staying = () => stay.signal

export const endWithPages = (router: Router) =>
  router.afterEach((_to, _from, failure) => {
    if (failure) return
    stay.abort()
    stay = new AbortController()
  })

/** The error that ends what its page has begun once that was left. No message is shown for it. */
export const pageLeft = () => new DOMException('The page was left', 'AbortError')
