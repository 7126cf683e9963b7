import { onBeforeUnmount, watch, type Ref } from 'vue'
import { onPush, send } from './phone.ts'

/** What lies over each other, the topmost last: only that one hears the key. */
const layers: (() => void)[] = []
onPush(({ event }) => {
  if (event === 'physicalKeyBack') layers[layers.length - 1]?.()
})

/** The phone's back key does this in place of closing the page, until the returned function is called. */
export function takeBackKey(leave: () => void) {
  const layer = () => leave()
  if (layers.push(layer) === 1) send('backConfirm', { confirm: 1 })
  return () => {
    const at = layers.indexOf(layer)
    if (at >= 0) layers.splice(at, 1)
    if (at >= 0 && !layers.length) send('backConfirm', { confirm: 0 })
  }
}

/** What opens over a page closes by that key. */
export function closeByBackKey(show: Ref<boolean>) {
  let release = () => {}
  const follow = (open: boolean) => {
    release()
    release = open ? takeBackKey(() => (show.value = false)) : () => {}
  }
  watch(show, follow, { immediate: true, flush: 'sync' })
  onBeforeUnmount(() => follow(false))
}
