import { onBeforeUnmount, watch, type Ref } from 'vue'
import { onPush, send } from './phone.ts'
import { pageLeft } from './stay.ts'

/** What the key closes, the topmost last: only that one reacts. */
const layers: (() => void)[] = []
onPush(({ event }) => {
  if (event === 'physicalKeyBack') layers[layers.length - 1]?.()
})

/**
 * The phone's back key calls `leave` instead of closing the page, until the returned function is called. `below` lets
 * everything else react first.
 */
export function takeBackKey(leave: () => void, below = false) {
  const layer = () => leave()
  if ((below ? layers.unshift(layer) : layers.push(layer)) === 1) send('backConfirm', { confirm: 1 })
  return () => {
    const at = layers.indexOf(layer)
    if (at >= 0) layers.splice(at, 1)
    if (at >= 0 && !layers.length) send('backConfirm', { confirm: 0 })
  }
}

/** Waits for an answer. The back key ends that, and what would follow, but leads nowhere. */
export function untilBack<T>(answer: Promise<T>) {
  let release = () => {}
  const pressed = new Promise<never>((_, reject) => (release = takeBackKey(() => reject(pageLeft()))))
  return Promise.race([answer, pressed]).finally(release)
}

/** Lets the phone's back key close a popup. */
export function closeByBackKey(show: Ref<boolean>) {
  let release = () => {}
  const follow = (open: boolean) => {
    release()
    release = open ? takeBackKey(() => (show.value = false)) : () => {}
  }
  watch(show, follow, { immediate: true, flush: 'sync' })
  onBeforeUnmount(() => follow(false))
}
