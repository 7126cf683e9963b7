import {
  getCurrentInstance,
  inject,
  type InjectionKey,
  onActivated,
  onBeforeUnmount,
  onDeactivated,
  onMounted,
  type Ref,
  shallowReactive,
  shallowRef,
  watch,
  type WatchSource,
} from 'vue'
import { useRoute } from 'vue-router'
import { untilBack } from './backKey.ts'
import { cutOff } from './exchange.ts'
import { onPush, type Push } from './phone.ts'
import { Told } from './told.ts'
import { busy, hasSucceededSince } from './toast.ts'

let failures = 0
/** How many of the values below couldn't be loaded so far, on all pages. */
export const failedLoads = () => failures

/** Milliseconds until a failed request is repeated while offline: not every phone tells when it has a network again. */
const RETRY = 10_000

/** Counts how often the user has pulled the page down: each time, everything on it is loaded again. */
export const pulls: InjectionKey<Ref<number>> = Symbol('pulls')

/** Options of every request. */
export interface How {
  /** Cancels it. Whatever it still gives is to be ignored. */
  signal?: AbortSignal
  /** Keeps a failure from being shown. */
  quiet?: boolean
}

interface Life {
  /** Each time the page comes to the front. */
  enter?(): void
  /** Each time it is left: whatever `enter` began ends here. */
  leave?(): void
  /** When the phone wakes up, is online again, or comes back from another app; and once the page before has saved. */
  wake?(): void
  /** What the phone sends while the page is in front. */
  push?(push: Push): void
}

interface Loading<T> {
  /** Milliseconds from a reply to the next request, fixed or read from the reply; undefined stops the requests. */
  every?: number | ((loaded: Loaded<T>) => number | undefined)
  /** What the request depends on: when it changes, the value is emptied and loaded again. */
  about?: WatchSource | WatchSource[]
  /** Coming back to the page keeps the value that is there. */
  once?: boolean
  /** Milliseconds to wait before the first request, as a device may still be busy with those of the page before. */
  after?: number
  /** Called with each reply, unless it was overtaken by a newer request. */
  got?(value: T): void
}

export interface Loaded<T> {
  value: T | undefined
  /** When the value was loaded. */
  at?: Date
  loading: boolean
  failed: boolean
  reload(): Promise<void>
  /** For what was tapped before the value had come: waits for it, with a spinner. Undefined if it can't be loaded. */
  need(): Promise<T | undefined>
}

/**
 * What a page, or a part of one, does while it is in front. Pages stay in memory when they are left, so their timers,
 * requests and listeners stop then, and start again when the user comes back.
 */
export function usePage(life: Life = {}) {
  const route = useRoute()
  const query = shallowRef(route.query)
  const self = getCurrentInstance()!
  const lives = [life]
  const pulled = inject(pulls, undefined)
  /** Aborted when the page is left; each visit has a new one. */
  let visit = new AbortController()
  let isInFront = false
  let stopListening: (() => void) | undefined

  const wake = () => document.visibilityState === 'visible' && lives.forEach((one) => one.wake?.())

  function enter() {
    if (isInFront) return
    // A part may be built when its page was left already: it starts when the user comes back.
    if (!(self.proxy!.$el as Node).isConnected) return visit.abort()
    isInFront = true
    if (visit.signal.aborted) visit = new AbortController()
    query.value = route.query
    if (life.push) stopListening = onPush(life.push)
    document.addEventListener('visibilitychange', wake)
    addEventListener('online', wake)
    addEventListener('saved', wake)
    lives.forEach((one) => one.enter?.())
  }

  function leave() {
    visit.abort()
    if (!isInFront) return
    isInFront = false
    stopListening?.()
    document.removeEventListener('visibilitychange', wake)
    removeEventListener('online', wake)
    removeEventListener('saved', wake)
    lives.forEach((one) => one.leave?.())
  }

  onMounted(enter)
  onActivated(enter)
  onDeactivated(leave)
  onBeforeUnmount(leave)

  return {
    /** A parameter of this page's address, even while another page is in front. */
    param: (name: string) => String(query.value[name] ?? ''),
    /** Aborts when the page is left. Each visit has a new one, so read it when it is needed and don't keep it. */
    get signal() {
      return visit.signal
    },
    /**
     * A value from the cloud or a device. It is loaded when the page is entered, when the phone wakes up or has a
     * network again, and regularly with `every`. Only the newest request counts; when it fails, the last value stays.
     */
    load<T>(ask: (how: How) => Promise<T>, { every, about, once, after, got }: Loading<T> = {}): Loaded<T> {
      let question: AbortController | undefined
      let asking: Promise<void> | undefined
      let timer = 0

      function rest() {
        question?.abort()
        clearTimeout(timer)
        loaded.loading = false
      }

      const load = (quiet = false) => (asking = loadNow(quiet))
      async function loadNow(quiet: boolean) {
        rest()
        if (!isInFront) return
        const { signal } = (question = new AbortController())
        loaded.loading = true
        const before = loaded.value
        try {
          const value = await ask({ signal, quiet })
          // The page has set the value itself since, after a change: this reply is older.
          if (signal.aborted || loaded.value !== before) return
          loaded.value = value
          loaded.at = new Date()
          loaded.failed = false
          got?.(value)
        } catch (error) {
          if (signal.aborted) return
          loaded.failed = true
          failures++
          if (!(error instanceof Told)) throw error
        } finally {
          if (!signal.aborted) {
            loaded.loading = false
            const pause =
              (typeof every === 'function' ? every(loaded) : every) ?? (loaded.failed && cutOff() ? RETRY : 0)
            if (pause) timer = window.setTimeout(again, pause, true)
          }
        }
      }

      /** Waits for the request under way, and for the one that replaces it if the phone comes online meanwhile. */
      async function arrival() {
        if (!loaded.loading) void load()
        while (loaded.loading) await asking
      }

      /** A change is followed by a reload. If that fails, no message: it would seem to be about the change. */
      const isDone = () => hasSucceededSince(performance.now() - 1000)
      const loaded: Loaded<T> = shallowReactive({
        value: undefined,
        at: undefined,
        loading: false,
        failed: false,
        reload: () => load(isDone()),
        async need() {
          if (loaded.value === undefined) await busy(untilBack(arrival()))
          return loaded.value
        },
      })
      const again = (quiet: boolean) => {
        if (!once || loaded.value === undefined) void load(quiet)
      }
      lives.push({
        enter: () => (after ? void (timer = window.setTimeout(again, after, false)) : again(isDone())),
        wake: () => again(true),
        leave: rest,
      })
      // In sync, so that the page's own reload comes second: the spinner waits for that one, and only the newer counts.
      if (pulled) watch(pulled, () => void load(), { flush: 'sync' })
      if (about)
        watch(about, () => {
          loaded.value = loaded.at = undefined
          loaded.failed = false
          void load()
        })
      return loaded
    },
  }
}
