import { h, render } from 'vue'
import { later } from '../base/later.ts'
import { pageLeft, staying } from '../base/stay.ts'
import { withoutToasts } from '../base/toast.ts'
import { t } from '../base/words.ts'

const BasePopup = later(() => import('./BasePopup.vue'))

interface Look {
  title?: string
  confirmText?: string
  cancelText?: string
  /** Confirming can't be undone: the button is red. */
  danger?: boolean
  /** A tap beside the dialog doesn't close it. */
  closeOnClickOverlay?: false
  /** Stays open when the page is left. */
  lasting?: true
}

let box: HTMLElement | undefined
let replace: (() => void) | undefined

function open(text: string, { lasting, ...look }: Look & { showCancel: boolean }): Promise<boolean> {
  replace?.()
  box ??= document.body.appendChild(document.createElement('div'))
  return new Promise((resolve, reject) => {
    // Called when the question can't be shown, or when another one replaces it. That isn't a "no", which might discard
    // the user's changes.
    const mine = () => (look.showCancel ? reject(pageLeft()) : resolve(false))
    replace = mine
    const draw = (show: boolean) => {
      const listeners = { onConfirm, onCancel: () => resolve(false), onMissing: mine, 'onUpdate:show': draw }
      render(
        h(
          BasePopup,
          {
            ...look,
            ...listeners,
            position: 'center',
            show,
            'aria-label': look.title ?? text,
            'close-on-popstate': false,
          },
          () => h('p', { style: 'white-space: pre-line' }, text),
        ),
        box!,
      )
    }
    /** Closes the dialog here and returns false, so that the popup doesn't: it may show the next question by then. */
    const onConfirm = () => {
      draw(false)
      resolve(true)
      return false
    }
    draw(true)
    // Leaving the page is neither yes nor no.
    const leave = () => {
      if (replace === mine) draw(false)
      reject(pageLeft())
    }
    if (!lasting) staying().addEventListener('abort', leave, { once: true })
  })
}

/** Asks before something is done: `if (!(await confirmed(t('…')))) return`. */
export const confirmed = (text: string, look: Look = {}) => open(text, { ...look, showCancel: true })

/** Shows a text, and waits until the user has closed it. */
export const inform = (text: string, { confirmText = t('iGotIt'), ...look }: Look = {}) =>
  open(text, { ...look, confirmText, showCancel: false })

/** Tells the user that the session has ended. Other messages are hidden meanwhile. */
export const tellExpired = () =>
  withoutToasts(
    inform(t('LoginExpired'), { title: t('Tip'), confirmText: t('OK'), closeOnClickOverlay: false, lasting: true }),
  )
