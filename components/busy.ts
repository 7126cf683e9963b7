import { ref } from 'vue'
import { isLeaving, pageLeft, staying } from '../base/stay.ts'
import { closeRead, closeToast, toast } from '../base/toast.ts'
import { isQuiet } from '../base/told.ts'
import { t } from '../base/words.ts'

/** A listener that may be asynchronous, and returns `false` when it refuses. */
export type Action<Value = void> = (value: Value) => unknown

/**
 * `run` starts one action at a time, and none while the page is being left. It gives true if that succeeded and its page
 * is still open.
 */
export function useBusy() {
  const busy = ref(false)
  let here = staying()
  let hasFailed = false
  /** Call it after an `await`, before navigating or asking something: it ends the action if its page was left. */
  function stay() {
    if (here.aborted) throw pageLeft()
  }
  async function run(action: () => unknown): Promise<boolean> {
    if (busy.value || isLeaving()) return false
    busy.value = true
    here = staying()
    // Whoever tries again has read why it failed.
    if (hasFailed) closeToast()
    else closeRead()
    hasFailed = true
    try {
      hasFailed = (await action()) === false
      return !hasFailed && !here.aborted
    } catch (error) {
      if (isQuiet(error)) return false
      // Such as an empty answer, where the action needs a field of it.
      if (!here.aborted) toast(t('apiErrorMessages'), 'error')
      throw error
    } finally {
      busy.value = false
    }
  }
  return { busy, run, stay }
}
