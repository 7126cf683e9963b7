import { h, render } from 'vue'
import { t } from '../../base/words.ts'
import BasePopup from './BasePopup.vue'

interface Look {
  title?: string
  confirmText?: string
  cancelText?: string
  /** What is confirmed can't be taken back. */
  danger?: boolean
  /** Otherwise a tap beside the dialog says no. */
  closeOnClickOverlay?: false
}

let box: HTMLElement | undefined
let answer: ((yes: boolean) => void) | undefined

function open(text: string, look: Look & { showCancel: boolean }): Promise<boolean> {
  answer?.(false)
  box ??= document.createElement('div')
  return new Promise((resolve) => {
    answer = resolve
    const draw = (show: boolean) => {
      const listeners = { onConfirm: () => resolve(true), onCancel: () => resolve(false), 'onUpdate:show': draw }
      render(
        h(BasePopup, { ...look, ...listeners, position: 'center', show }, () =>
          h('p', { style: 'white-space: pre-line' }, text),
        ),
        box!,
      )
    }
    draw(true)
  })
}

/** Asks before something is done: `if (!(await confirmed(t('…')))) return`. */
export const confirmed = (text: string, look: Look = {}) => open(text, { ...look, showCancel: true })

/** Tells something that must be read, and waits until it is. */
export const inform = (text: string, look: Look = {}) =>
  open(text, { confirmText: t('iGotIt'), ...look, showCancel: false })
