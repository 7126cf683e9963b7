import { type Ref, watchPostEffect } from 'vue'

/** The open popups, the topmost last. */
const popups: HTMLElement[] = []

/** Keyboards and screen readers reach only what is on top. */
const settle = () =>
  [document.getElementById('app')!, ...popups].forEach((layer, at) => (layer.inert = at < popups.length))

/** The focus is in a popup while that is open, and then where it was before. */
export function holdFocus(open: Ref<boolean>, popup: () => HTMLElement | null | undefined) {
  watchPostEffect((onCleanup) => {
    const box = open.value && popup()
    if (!box) return
    const before = document.activeElement as HTMLElement | null
    popups.push(box)
    settle()
    if (!box.contains(before)) (box.querySelector<HTMLElement>('[autofocus]') ?? box).focus({ preventScroll: true })
    onCleanup(() => {
      const now = document.activeElement
      popups.splice(popups.indexOf(box), 1)
      settle()
      if (now === document.body || box.contains(now)) before?.focus({ preventScroll: true })
    })
  })
}
