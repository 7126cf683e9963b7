import type { Directive } from 'vue'

/** Emoji, symbols and keycaps with their modifiers, but no letters or punctuation of any language. */
const symbols =
  /(?:[\u{1F000}-\u{1FBFF}]|(?![\p{L}\p{M}\p{P}])[\u2100-\u2FFF\u3200-\u32FF]|[0-\x7F]\uFE0F?[\u20D0-\u20FF])(?:\uFE0F|\u200D)*/gu

export const withoutEmoji = (text: string) => text.replace(symbols, '')

type Field = HTMLInputElement | HTMLTextAreaElement

/** `v-emoji` on a text field, or on an element around one, takes emoji out of what is typed. */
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
