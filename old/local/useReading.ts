import { onBeforeUnmount, ref, shallowRef } from 'vue'
import { toast } from '../../base/toast.ts'
import { t } from '../../base/words.ts'

export type Reading = 'reading' | 'read' | 'silent'

/** What a page reads of its device: a moment after it opens, so that the device can breathe, and whenever asked. */
export function useReading<T>(
  ask: () => Promise<T>,
  take: (answer: T) => void,
  rest = 1000,
  silence = 'InvNoResponse',
) {
  const state = ref<Reading>('reading')
  const readAt = shallowRef<Date>()
  let newest = 0

  async function read() {
    const own = ++newest
    state.value = 'reading'
    const answer = await ask().catch(() => undefined)
    if (own !== newest) return
    if (answer === undefined) {
      state.value = 'silent'
      // Without values to cover, the page itself says it.
      if (readAt.value) toast(t(silence), 'error')
      return
    }
    take(answer)
    readAt.value = new Date()
    state.value = 'read'
  }

  const first = setTimeout(read, rest)
  onBeforeUnmount(() => {
    clearTimeout(first)
    newest++
  })
  return { state, readAt, read, silence }
}
