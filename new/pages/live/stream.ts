import { ref, type Ref } from 'vue'
import { usePage } from '../../../base/page.ts'
import { lineFor, type Result, type Wish } from './socket.ts'

const patience = 20_000
const retryAfter = 5000

/** A source of live data. `take` gets each result, and whether it is the first one or adds to those before. */
export type LiveSource = (
  wish: () => Wish,
  take: (result: Result, first: boolean) => void,
) => {
  online: Readonly<Ref<boolean>>
  /** The cloud can't be reached, so the state of the device is unknown. */
  lost: Readonly<Ref<boolean>>
  /** The number of results so far. The next one comes after ten seconds. */
  pushes: Readonly<Ref<number>>
  restart(): void
}

/**
 * Live data every ten seconds while the page is in front. Connects again when the connection was lost, or when the phone
 * wakes up.
 */
export const useStream: LiveSource = (wish, take) => {
  const online = ref(false)
  const lost = ref(false)
  const pushes = ref(0)
  let line: ReturnType<typeof lineFor> | undefined
  let waiting: number | undefined
  let retry = 0

  function waitOn() {
    clearTimeout(waiting)
    waiting = window.setTimeout(() => (online.value = false), patience)
  }

  function stopWaiting() {
    clearTimeout(waiting)
    waiting = undefined
  }

  function end() {
    line?.close()
    clearTimeout(retry)
    stopWaiting()
  }

  function begin() {
    end()
    let first = true
    line = lineFor(wish())
    line.listen((heard) => {
      lost.value = heard === 'lost'
      if (heard === 'lost') {
        online.value = false
        retry = window.setTimeout(begin, retryAfter)
      } else if (heard === 'open') {
        online.value = true
        pushes.value++
        waitOn()
      } else if (heard.type !== 'COMMAND') {
        online.value = heard.type !== 'NO_RESPONSE'
        pushes.value++
        if (!online.value) return stopWaiting()
        if (waiting) waitOn() // not for a device that was given up
        if (heard.result) take(heard.result, first)
        first = false
      }
    })
  }

  // Already here, before `enter`, so that data that came while the app was loading are drawn at once.
  begin()
  let begun = true
  usePage({
    enter() {
      if (!begun) begin()
      begun = false
    },
    leave: end,
    wake: begin,
  })
  return { online, lost, pushes, restart: begin }
}
