import type { App, Directive } from 'vue'
import { copyText } from '../../base/copy.ts'
import { emoji } from '../../base/emoji.ts'
import { toast } from '../../base/toast.ts'
import { t } from '../../base/words.ts'
import type { TouchGesture } from './touch.ts'

interface Slow {
  callback(event: Event): void
  delay?: number
}
const listeners = new WeakMap<HTMLElement, () => void>()

/** `v-debounce:click="{ callback, delay }"` calls back once, after the last of several quick events. */
const debounce: Directive<HTMLElement, Slow> = {
  mounted(element, { arg = 'click', value }) {
    let timer = 0
    const listen = (event: Event) => {
      clearTimeout(timer)
      timer = window.setTimeout(() => value.callback(event), value.delay ?? 500)
    }
    element.addEventListener(arg, listen)
    listeners.set(element, () => {
      clearTimeout(timer)
      element.removeEventListener(arg, listen)
    })
  },
  unmounted: (element) => listeners.get(element)?.(),
}

type Copied = string | { value?: string; icon?: boolean }
const texts = new WeakMap<HTMLElement, string | undefined>()
const keep = (element: HTMLElement, { value }: { value: Copied }) =>
  texts.set(element, typeof value === 'object' ? value?.value : value)

/** `v-copy="text"` copies the text at a tap, or what the element shows. */
const copy: Directive<HTMLElement, Copied> = {
  mounted(element, binding) {
    if (typeof binding.value !== 'object') element.classList.add('v-copy-text')
    else if (binding.value?.icon) element.classList.add('v-copy-icon')
    keep(element, binding)
    element.addEventListener('click', () => {
      if (copyText(String(texts.get(element) || element.innerText))) toast(t('operateMessage.info17'), 'success')
    })
  },
  updated: keep,
}

/** `v-touch:swipeleft="handler"`; see touch.ts for the gestures. */
const touch: Directive<HTMLElement, (gesture: TouchGesture) => void> = {
  async mounted(element, { arg = 'pan', value }) {
    const { listenForTouch } = await import('./touch.ts')
    listenForTouch(element, arg, value)
  },
}

export const directives = (app: App) =>
  void app.directive('emoji', emoji).directive('debounce', debounce).directive('copy', copy).directive('touch', touch)
