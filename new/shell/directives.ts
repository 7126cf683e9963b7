import type { App, Directive } from 'vue'
import { t } from '../../base/words.ts'
import { debMessage } from './message.ts'

/** Emoji and symbols with what hangs on them, and keycaps; letters and punctuation of every language stay. */
const symbols =
  /(?:[\u{1F000}-\u{1FBFF}]|(?![\p{L}\p{M}\p{P}])[\u2100-\u2FFF\u3200-\u32FF]|[0-\x7F]\uFE0F?[\u20D0-\u20FF])(?:\uFE0F|\u200D)*/gu

export const withoutEmoji = (text: string) => text.replace(symbols, '')

type Field = HTMLInputElement | HTMLTextAreaElement

export const emoji: Directive<HTMLElement> = {
  mounted(element) {
    const field = element.matches('input, textarea') ? element : element.querySelector('input, textarea')
    const clean = (event: Event) => {
      const { value } = field as Field
      const kept = withoutEmoji(value)
      if ((event as InputEvent).isComposing || kept === value) return
      ;(field as Field).value = kept
      field!.dispatchEvent(new Event('input', { bubbles: true }))
      if (event.type !== 'input') field!.dispatchEvent(new Event('change', { bubbles: true }))
    }
    for (const event of ['input', 'compositionend', 'blur']) field?.addEventListener(event, clean)
  },
}

interface Slow {
  callback(event: Event): void
  delay?: number
}
const listeners = new WeakMap<HTMLElement, () => void>()

/** `v-debounce:click="{ callback, delay }"` answers the last event of a burst. */
export const debounce: Directive<HTMLElement, Slow> = {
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

function copyText(text: string) {
  const field = document.body.appendChild(document.createElement('textarea'))
  field.value = text
  field.style.cssText = 'position: fixed; opacity: 0'
  field.select()
  // The clipboard proper wants a secure page, which a device on the local network can't give.
  if (document.execCommand('copy')) debMessage({ content: t('operateMessage.info17') })
  field.remove()
}

type Copied = string | { value?: string; icon?: boolean }
const texts = new WeakMap<HTMLElement, string | undefined>()
const keep = (element: HTMLElement, { value }: { value: Copied }) =>
  texts.set(element, typeof value === 'object' ? value?.value : value)

export const copy: Directive<HTMLElement, Copied> = {
  mounted(element, binding) {
    if (typeof binding.value !== 'object') element.classList.add('v-copy-text')
    else if (binding.value?.icon) element.classList.add('v-copy-icon')
    keep(element, binding)
    element.addEventListener('click', () => copyText(String(texts.get(element) || element.innerText)))
  },
  updated: keep,
}

export const directives = (app: App) =>
  void app.directive('emoji', emoji).directive('debounce', debounce).directive('copy', copy)
