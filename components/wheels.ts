const lineAt = (event: Event) => (event.target as HTMLElement).closest('li')
/** A browser scrolls what gets the focus into sight, and would move a wheel away from its band. */
const still = { preventScroll: true }

/** The kit's wheels by keyboard: Tab leads from one to the next, and the arrows turn the one that has the focus. */
export const wheelKeys = {
  onKeydown(event: KeyboardEvent) {
    const line = lineAt(event)
    if (!line) return
    const lines = line.parentElement!
    // All lines can have the focus: from the last one, Tab leads to the next wheel.
    const end = event.shiftKey ? lines.firstElementChild : lines.lastElementChild
    if (event.key === 'Tab') (end as HTMLElement).focus(still)
    const next = { ArrowUp: line.previousElementSibling, ArrowDown: line.nextElementSibling }[event.key]
    if (!(next instanceof HTMLElement)) return
    event.preventDefault()
    next.click()
    next.focus(still)
  },
  onFocusin(event: FocusEvent) {
    const lines = lineAt(event)?.parentElement
    if (lines && !lines.contains(event.relatedTarget as Node | null))
      lines.querySelector<HTMLElement>('.van-picker-column__item--selected')?.focus(still)
  },
  onScrollCapture: ({ target }: Event) => void ((target as HTMLElement).scrollTop = 0),
}
