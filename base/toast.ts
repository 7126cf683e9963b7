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
let hushed = false

export function closeToast() {
  clearTimeout(timer)
  box?.remove()
  box = undefined
}

/** A short message over the page; it leaves by itself. A newer one takes its place. */
export function toast(text: string, kind: ToastKind = 'plain', ms = 3000) {
  closeToast()
  if (hushed) return
  box = document.createElement('div')
  box.className = `toast ${kind}`
  box.setAttribute('role', kind === 'error' ? 'alert' : 'status')
  const card = box.appendChild(document.createElement('div'))
  if (pictures[kind]) card.innerHTML = `<svg viewBox="0 0 24 24" aria-hidden="true"><path d="${pictures[kind]}"/></svg>`
  if (text) card.appendChild(document.createElement('span')).textContent = text
  document.body.append(box)
  if (Number.isFinite(ms)) timer = window.setTimeout(closeToast, ms)
}

/** Covers the page while something runs, and never longer. */
export async function busy<T>(work: Promise<T>, text = ''): Promise<T> {
  toast(text, 'loading', Infinity)
  const cover = box
  cover?.classList.add('blocks')
  try {
    return await work
  } finally {
    if (box === cover) closeToast()
  }
}

/** Nothing covers a dialog that says more than any toast could. */
export async function hush<T>(dialog: Promise<T>): Promise<T> {
  closeToast()
  hushed = true
  try {
    return await dialog
  } finally {
    hushed = false
  }
}
