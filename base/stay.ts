import type { Router } from 'vue-router'

/** From one navigation to the next: what a page has begun must not happen to the page after it. */
let stay = new AbortController()

export const staying = () => stay.signal

export const endWithPages = (router: Router) =>
  router.afterEach((_to, _from, failure) => {
    if (failure) return
    stay.abort()
    stay = new AbortController()
  })

/** Ends what would go on after its page was left; nobody needs to hear of it. */
export const pageLeft = () => new DOMException('The page was left', 'AbortError')
