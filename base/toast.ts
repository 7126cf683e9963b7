import { statusBar } from './statusBar.ts'
import { staying } from './stay.ts'
import './toast.css'

const pictures = {
  plain: '',
  success: 'M20 6 9 17l-5-5',
  error: 'M12 3 2 20h20zM12 10v4M12 17v.01',
  loading: 'M12 3a9 9 0 1 0 9 9',
}
export type ToastKind = keyof typeof pictures

let box: HTMLElement | undefined
let timer = 0
/** For a success that waits until the message before it was read. */
let waiting = 0
let areHidden = false
let shownAt = -Infinity
const covers = new Set<HTMLElement>()

let succeededAt = -Infinity
/** Something that the user has asked for is done. Call it where the page shows that, and no message says so. */
export const succeeded = () => void (succeededAt = performance.now())
/** Whether anything was done since then: the message of another failure would seem to be about that. */
export const hasSucceededSince = (at: number) => succeededAt > at

/** A button in the message. The message closes when the page is left. */
interface Way {
  text: string
  go: () => void
}

function draw(text: string, kind: ToastKind, way?: Way) {
  const drawn = document.createElement('div')
  drawn.className = `toast ${kind}`
  drawn.setAttribute('role', kind === 'error' ? 'alert' : 'status')
  const card = drawn.appendChild(document.createElement('div'))
  if (pictures[kind]) card.innerHTML = `<svg viewBox="0 0 24 24" aria-hidden="true"><path d="${pictures[kind]}"/></svg>`
  if (text) card.appendChild(document.createElement('span')).textContent = text
  if (way) {
    const button = card.appendChild(document.createElement('button'))
    button.textContent = way.text
    button.addEventListener('click', way.go)
  }
  return drawn
}

export function closeToast() {
  clearTimeout(waiting)
  clearTimeout(timer)
  timer = 0
  box?.remove()
  box = undefined
}

/**
 * How long the message still has to stand there. A failure or a hint stays until somebody can have read it: what the user
 * saved before it may end meanwhile. Any other outlasts what the page itself goes on with.
 */
const unread = () => (box ? shownAt + (box.matches('.error, .plain') ? 1000 : 100) - performance.now() : 0)

/** Removes the last message, as something else begins, unless it has only just come. */
export function closeRead() {
  clearTimeout(waiting)
  if (unread() <= 0) closeToast()
}

/** Removes a message that could be read by now, as it would cover a dialog that opens. One that waits for something stays. */
export const closeSeen = () => void (timer && performance.now() - shownAt > 1000 && closeToast())

/** A message that comes while the phone sleeps is shown for its full time once that wakes up. */
function closeAfter(ms: number, mine = box) {
  timer = window.setTimeout(() => {
    if (!document.hidden) return closeToast()
    document.addEventListener('visibilitychange', () => box === mine && closeAfter(ms), { once: true })
  }, ms)
}

/** Shows a short message that closes by itself. A newer one replaces it. */
export function toast(text: string, kind: ToastKind = 'plain', ms = 3000, way?: Way) {
  if (kind === 'success') {
    succeeded()
    clearTimeout(waiting)
    if (unread() > 0) return void (waiting = window.setTimeout(show, unread(), text, kind, ms, way))
  }
  show(text, kind, ms, way)
}

function show(text: string, kind: ToastKind, ms: number, way?: Way) {
  closeToast()
  if (areHidden) return
  // Before the covers of `busy`: the styles hide the spinner of a cover that follows a message.
  document.body.prepend((box = draw(text, kind, way)))
  shownAt = performance.now()
  if (Number.isFinite(ms)) closeAfter(ms)
  const mine = box
  if (way) staying().addEventListener('abort', () => box === mine && closeToast(), { once: true })
}

/** Covers the page with a spinner until the work is done or the page is left. Messages still show. */
export async function busy<T>(work: Promise<T>, text = ''): Promise<T> {
  closeRead()
  const cover = draw(text, 'loading')
  cover.classList.add('blocks')
  covers.add(cover)
  // A message hides the covers behind it. Of several covers the first one shows: that is the newest with a text.
  if (!areHidden) document.body[text && !box ? 'prepend' : 'append'](cover)
  staying().addEventListener('abort', () => cover.remove(), { once: true })
  try {
    return await work
  } finally {
    covers.delete(cover)
    cover.remove()
  }
}

/** Shows that something is on its way, if that takes a moment. Unlike with `busy` the user can go elsewhere meanwhile. */
export async function coming<T>(work: Promise<T>): Promise<T> {
  const bar = document.createElement('div')
  bar.className = 'coming'
  bar.style.top = statusBar()
  document.body.append(bar)
  return work.finally(() => bar.remove())
}

/** Hides messages and covers while a dialog is open that matters more, such as the end of the session. */
export async function withoutToasts<T>(dialog: Promise<T>): Promise<T> {
  closeToast()
  for (const cover of covers) cover.remove()
  areHidden = true
  try {
    return await dialog
  } finally {
    areHidden = false
  }
}
