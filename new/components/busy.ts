import { ref } from 'vue'
import { isQuiet } from '../shell/told.ts'

/** What a listener does: it may be asynchronous, and says `false` when it refuses. */
export type Action<Value = void> = (value: Value) => unknown

/** Runs one thing at a time, and tells whether it went well: neither refused nor failed. */
export function useBusy() {
  const busy = ref(false)
  async function run(action: () => unknown): Promise<boolean> {
    if (busy.value) return false
    busy.value = true
    try {
      return (await action()) !== false
    } catch (error) {
      if (isQuiet(error)) return false
      throw error
    } finally {
      busy.value = false
    }
  }
  return { busy, run }
}
