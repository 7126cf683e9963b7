import type { App } from 'vue'
import type { Router } from 'vue-router'
import { pause } from './poll.ts'
import { staying } from './stay.ts'
import { toast } from './toast.ts'
import { isQuiet } from './told.ts'
import { serverVersion } from './version.ts'
import { t } from './words.ts'

const isServerThere = async () => (await serverVersion('version.json')) !== undefined

/** It was opened anew a moment ago: once more would change nothing. */
function isNew() {
  const [opening] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[]
  return opening?.type === 'reload' && performance.now() < 60_000
}

/**
 * Tells that code can't be had. A browser remembers that, and a newer build has other files: only opening everything anew
 * helps. What was typed would be lost by it, so that is offered, and only while there is a server to open it from.
 */
export async function tellMissing() {
  const here = staying()
  const canOpen = await isServerThere()
  if (here.aborted) return
  if (canOpen) toast(t('loadAnew'), 'error', 10_000, { text: t('Refresh'), go: () => location.reload() })
  else toast(t('PageNotLoaded'), 'error')
}

/** Where no page is open yet, nothing can be lost. */
async function openAnew() {
  if (isNew()) return tellMissing()
  toast(t('PageNotLoaded'), 'error', Infinity)
  while (!(await isServerThere())) await pause(3000)
  location.reload()
}

/** Nobody needs to hear of what is quiet, and everybody of code that a page lacks. */
export function hearFailures(app: App, router: Router) {
  const missing = new WeakSet<object>()
  addEventListener('vite:preloadError', ({ payload }) => missing.add(payload))
  /** Several may hear of one failure. */
  const isMissing = (error: unknown) => missing.delete(error as object)

  addEventListener('unhandledrejection', (event) => {
    if (isMissing(event.reason)) void tellMissing()
    else if (isQuiet(event.reason)) event.preventDefault()
  })
  app.config.errorHandler = (error) => {
    if (isMissing(error)) void tellMissing()
    else if (!isQuiet(error)) console.error(error)
  }
  router.onError((error, _to, from) => {
    if (isMissing(error)) void (from.matched.length ? tellMissing() : openAnew())
  })
}
