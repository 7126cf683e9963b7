import { closeToast, hasSucceededSince, toast, type ToastKind } from '../../base/toast.ts'
import { t } from '../../base/words.ts'
import { voice } from '../../base/told.ts'

interface Message {
  content?: string
  /** Milliseconds; 0 stays until it is closed or replaced. */
  duration?: number
  type?: ToastKind | 'close'
}

let pending = 0

/** Shows a toast. Of several within a tenth of a second only the last one is shown. */
export function debMessage({ content = '', duration = 3000, type = 'success' }: Message) {
  clearTimeout(pending)
  const at = performance.now()
  pending = window.setTimeout(() => {
    // Only the reply was lost, and it has turned out meanwhile that all went well.
    if (type === 'error' && hasSucceededSince(at)) return
    if (type === 'close') closeToast()
    else toast(content || (type === 'loading' ? 'Loading...' : ''), type, duration || Infinity)
  }, 100)
}

voice.fail = (message, quiet) => {
  const content = message || `${t('apiErrorMessages')}!`
  if (!quiet) debMessage({ content, type: 'error' })
  return content
}
