import { ref } from 'vue'
import { isQuiet } from '../base/told.ts'
import { pageLeft, staying } from '../base/stay.ts'

/** What a listener does: it may be asynchronous, and says `false` when it refuses. */
export type Action<Value = void> = (value: Value) => unknown

/** Runs one thing at a time, and tells whether it went well: neither refused nor failed, and its page still in front. */
export function useBusy() {
  const busy = ref(false)
  let here = staying()
  /** Stands after an `await`, before what must not happen to another page: going on or back, or a question. */
  function stay() {
    if (here.aborted) throw pageLeft()
  }
  async function run(action: () => unknown): Promise<boolean> {
    if (busy.value) return false
    busy.value = true
    here = staying()
    try {
      return (await action()) !== false && !here.aborted
    } catch (error) {
      if (isQuiet(error)) return false
      throw error
    } finally {
      busy.value = false
    }
  }
  return { busy, run, stay }
}
