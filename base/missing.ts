import type { Router } from 'vue-router'
import { toast } from './toast.ts'
import { serverVersion } from './version.ts'
import { t } from './words.ts'

/** It was opened anew a moment ago: once more would change nothing. */
function isNew() {
  const [opening] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[]
  return opening?.type === 'reload' && performance.now() < 60_000
}

/**
 * Tells when a page's code can't be had. A browser remembers that, and a newer build has other files: so everything is
 * opened anew once the server is there.
 */
export function tellMissing(router: Router, text: string) {
  let missing: unknown
  addEventListener('vite:preloadError', async ({ payload }) => {
    missing = payload
    if (!isNew() && (await serverVersion('version.json')) !== undefined) location.reload()
  })
  router.onError((error) => {
    if (error === missing) toast(t(text), 'error')
  })
}
