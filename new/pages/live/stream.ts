import { ref } from 'vue'
import { usePage } from '../../shell/page.ts'
import { lineFor, type Result, type Wish } from './socket.ts'

const silence = 20_000
const retryAfter = 5000

/**
 * What a device tells every ten seconds while the page is in front. A connection that was lost, or that the phone slept
 * through, is made anew. `take` hears whether a result is the first of its connection.
 */
export function useStream(wish: () => Wish, take: (result: Result, first: boolean) => void) {
  const online = ref(false)
  /** Each push starts the ten seconds to the next one. */
  const pushes = ref(0)
  let line: ReturnType<typeof lineFor> | undefined
  let silent: number | undefined
  let retry = 0

  function end() {
    line?.close()
    clearTimeout(retry)
    quiet()
  }

  function quiet() {
    clearTimeout(silent)
    silent = undefined
  }

  function listenOn() {
    clearTimeout(silent)
    silent = window.setTimeout(() => (online.value = false), silence)
  }

  function begin() {
    end()
    let first = true
    line = lineFor(wish())
    line.listen((heard) => {
      if (heard === 'lost') {
        online.value = false
        retry = window.setTimeout(begin, retryAfter)
        return
      }
      if (heard === 'open') listenOn()
      else if (heard.type === 'COMMAND') return
      online.value = heard === 'open' || heard.type !== 'NO_RESPONSE'
      pushes.value++
      if (heard === 'open') return
      if (!online.value) return quiet() // a device that was given up is not waited for again
      if (silent) listenOn()
      if (heard.result) take(heard.result, first)
      first = false
    })
  }

  // What came while the app was built is there for the first drawing.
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
  return { online, pushes, restart: begin }
}
