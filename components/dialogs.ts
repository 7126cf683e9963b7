import { h, render } from 'vue'
import { later } from '../base/later.ts'
import { pageLeft, staying } from '../base/stay.ts'
import { hush } from '../base/toast.ts'
import { t } from '../base/words.ts'

const BasePopup = later(() => import('./BasePopup.vue'))

interface Look {
  title?: string
  confirmText?: string
  cancelText?: string
  /** What is confirmed can't be taken back. */
  danger?: boolean
  /** Otherwise a tap beside the dialog says no. */
  closeOnClickOverlay?: false
  /** It isn't about its page, and stays when that is left. */
  lasting?: true
}

let box: HTMLElement | undefined
let replace: (() => void) | undefined

function open(text: string, { lasting, ...look }: Look & { showCancel: boolean }): Promise<boolean> {
  replace?.()
  box ??= document.body.appendChild(document.createElement('div'))
  return new Promise((resolve, reject) => {
    // A question that can't be shown, or that another one takes the place of, has no answer: "no" may lose something.
    const mine = () => (look.showCancel ? reject(pageLeft()) : resolve(false))
    replace = mine
    const draw = (show: boolean) => {
      const listeners = { onConfirm, onCancel: () => resolve(false), onMissing: mine, 'onUpdate:show': draw }
      render(
        h(BasePopup, { ...look, ...listeners, position: 'center', show, 'close-on-popstate': false }, () =>
          h('p', { style: 'white-space: pre-line' }, text),
        ),
        box!,
      )
    }
    /** It closes by itself: the popup, which closes after a yes, may hold the next question by then. */
    const onConfirm = () => {
      draw(false)
      resolve(true)
      return false
    }
    draw(true)
    // Whoever leaves the page says neither yes nor no.
    const leave = () => {
      if (replace === mine) draw(false)
      reject(pageLeft())
    }
    if (!lasting) staying().addEventListener('abort', leave, { once: true })
  })
}

/** Asks before something is done: `if (!(await confirmed(t('…')))) return`. */
export const confirmed = (text: string, look: Look = {}) => open(text, { ...look, showCancel: true })

/** Tells something that must be read, and waits until it is. */
export const inform = (text: string, { confirmText = t('iGotIt'), ...look }: Look = {}) =>
  open(text, { ...look, confirmText, showCancel: false })

/** Says that the session has ended. Whatever else failed meanwhile is no news. */
export const tellExpired = () =>
  hush(inform(t('LoginExpired'), { title: t('Tip'), confirmText: t('OK'), closeOnClickOverlay: false, lasting: true }))
