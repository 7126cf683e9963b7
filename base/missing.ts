import type { App } from 'vue'
import { isNavigationFailure, NavigationFailureType, type Router } from 'vue-router'
import { pause } from './poll.ts'
import { staying } from './stay.ts'
import { coming, toast } from './toast.ts'
import { isQuiet } from './told.ts'
import { serverVersion } from './version.ts'
import { t } from './words.ts'

const isServerThere = async () => (await serverVersion('version.json')) !== undefined

/** The page was reloaded within the last minute: reloading it again would not help. */
function wasReloaded() {
  const [opening] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[]
  return opening?.type === 'reload' && performance.now() < 60_000
}

/**
 * Tells the user that a file of the app could not be loaded. Asking for it again is no use: the browser remembers the
 * failure, and a newer build has other files. Only a reload helps, but it loses what was typed: so the message has a
 * button for it, and only while the server answers.
 */
export async function tellMissing() {
  const here = staying()
  const canOpen = await isServerThere()
  if (here.aborted) return
  if (canOpen) toast(t('loadAnew'), 'error', 10_000, { text: t('Refresh'), go: () => location.reload() })
  else toast(t('PageNotLoaded'), 'error')
}

/** Without an open page nothing can be lost: reloads as soon as the server answers. */
async function openAnew() {
  if (wasReloaded()) return tellMissing()
  toast(t('PageNotLoaded'), 'error', Infinity)
  while (!(await isServerThere())) await pause(3000)
  location.reload()
}

/** The files of a page are loaded when it is first opened: until they are there, a bar shows that it is coming. */
function showOpening(router: Router) {
  let arrived = () => {}
  router.beforeEach((_to, from) => {
    arrived()
    if (from.matched.length) void coming(new Promise<void>((resolve) => (arrived = resolve)))
  })
  // A user who has chosen another page meanwhile is still waiting for that one.
  router.afterEach((_to, _from, failure) => isNavigationFailure(failure, NavigationFailureType.cancelled) || arrived())
  router.onError(() => arrived())
}

/** Tells the user of files that could not be loaded, and keeps failures that were told already out of the console. */
export function hearFailures(app: App, router: Router) {
  const missing = new WeakSet<object>()
  addEventListener('vite:preloadError', ({ payload }) => missing.add(payload))
  /** True once for each failure, as several of the handlers below may be called for it. */
  const isMissing = (error: unknown) => missing.delete(error as object)

  showOpening(router)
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
