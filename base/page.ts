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
import { cutOff } from './exchange.ts'
import { onPush, type Push } from './phone.ts'
import { Told } from './told.ts'

/** Not every phone tells when it has a network again. */
const RETRY = 10_000

/** How often the page around a part was pulled down: what the part has loaded is then asked for anew. */
export const pulls: InjectionKey<Ref<number>> = Symbol('pulls')

/** How a question is asked. */
export interface How {
  /** Ends it, which then resolves with nothing. */
  signal?: AbortSignal
  /** Keeps a failure from being shown. */
  quiet?: boolean
}

interface Life {
  /** Each time the page comes to the front. */
  enter?(): void
  /** Each time it is left: whatever `enter` began ends here. */
  leave?(): void
  /** The phone was asleep, had no network, or another app was in front. */
  wake?(): void
  /** What the phone says by itself while the page is in front. */
  push?(push: Push): void
}

interface Loading<T> {
  /** Milliseconds from a reply to the next question; a reply may set them, or end the questions with nothing. */
  every?: number | ((loaded: Loaded<T>) => number | undefined)
  /** What the question is about: another choice empties the value and asks anew. */
  about?: WatchSource | WatchSource[]
  /** Entering the page again keeps the value that is there. */
  once?: boolean
  /** Milliseconds that the page waits before it asks: a device is still busy with the page before. */
  after?: number
  /** Called with each reply that still counts. */
  got?(value: T): void
}

export interface Loaded<T> {
  value: T | undefined
  /** When that came. */
  at?: Date
  loading: boolean
  failed: boolean
  reload(): Promise<void>
}

/**
 * The life of a page, or of a part of one. Pages stay in memory when they are left, so timers, questions and handlers
 * work only while their page is in front.
 */
export function usePage(life: Life = {}) {
  const route = useRoute()
  const query = shallowRef(route.query)
  const self = getCurrentInstance()!
  const lives = [life]
  const pulled = inject(pulls, undefined)
  /** Begins with the page, and anew each time it is entered again. */
  let visit = new AbortController()
  let here = false
  let deaf: (() => void) | undefined

  const wake = () => document.visibilityState === 'visible' && lives.forEach((one) => one.wake?.())

  function enter() {
    if (here) return
    // A part that is built after its page was left waits until it is seen.
    if (!(self.proxy!.$el as Node).isConnected) return visit.abort()
    here = true
    if (visit.signal.aborted) visit = new AbortController()
    query.value = route.query
    if (life.push) deaf = onPush(life.push)
    document.addEventListener('visibilitychange', wake)
    addEventListener('online', wake)
    lives.forEach((one) => one.enter?.())
  }

  function leave() {
    visit.abort()
    if (!here) return
    here = false
    deaf?.()
    document.removeEventListener('visibilitychange', wake)
    removeEventListener('online', wake)
    lives.forEach((one) => one.leave?.())
  }

  onMounted(enter)
  onActivated(enter)
  onDeactivated(leave)
  onBeforeUnmount(leave)

  return {
    /** A parameter of the page's own address, also while another page is in front. */
    param: (name: string) => String(query.value[name] ?? ''),
    /** Ends what must not outlive the visit, such as a poll. Each visit has its own: keep the page, not the signal. */
    get signal() {
      return visit.signal
    },
    /**
     * A value from the cloud or a device: asked for when the page is entered, when the phone wakes up or has a network
     * again, and as often as told. The newest question wins, and a failure keeps what is shown.
     */
    load<T>(ask: (how: How) => Promise<T>, { every, about, once, after, got }: Loading<T> = {}): Loaded<T> {
      let question: AbortController | undefined
      let timer = 0

      function rest() {
        question?.abort()
        clearTimeout(timer)
        loaded.loading = false
      }

      async function load(quiet = false) {
        rest()
        if (!here) return
        const { signal } = (question = new AbortController())
        loaded.loading = true
        try {
          const value = await ask({ signal, quiet })
          if (signal.aborted) return
          loaded.value = value
          loaded.at = new Date()
          loaded.failed = false
          got?.(value)
        } catch (error) {
          if (signal.aborted) return
          loaded.failed = true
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

      const loaded: Loaded<T> = shallowReactive({
        value: undefined,
        at: undefined,
        loading: false,
        failed: false,
        reload: () => load(),
      })
      const again = (quiet: boolean) => {
        if (!once || loaded.value === undefined) void load(quiet)
      }
      lives.push({
        enter: () => (after ? void (timer = window.setTimeout(again, after, false)) : again(false)),
        wake: () => again(true),
        leave: rest,
      })
      if (pulled) watch(pulled, () => void load())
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
