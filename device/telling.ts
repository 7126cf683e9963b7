import { cutOff } from '../base/exchange.ts'
import { toast } from '../base/toast.ts'
import { t } from '../base/words.ts'
import { confirmed } from '../components/dialogs.ts'
import type { Outcome } from './channels.ts'
import type { Words } from './places.ts'
import type { Label } from './rows.ts'
import { labelText } from './values.ts'

/** Why there is no answer: the phone may have no network. */
export const silence = (says = 'InvNoResponse') => t(cutOff() ? 'NoNetwork' : says)

/** Asks for confirmation, if there is a question. */
export const agreed = async (ask: Label | undefined, at: Words) =>
  !ask || confirmed(labelText(ask, at), { title: t('Tip'), confirmText: t('OK'), cancelText: t('Cancel') })

/** Tells how a write ended, if there was one. `done` is the message for success. */
export function tell(outcome: Outcome | undefined, done = 'SetSuccess') {
  if (!outcome) return
  if (outcome === 'done') toast(t(done), 'success')
  else if (typeof outcome === 'object') toast(labelText(outcome.refused), 'error')
  else if (outcome === 'busy') toast(t('Importing_safety_regulations'), 'error')
  else toast(outcome === 'refused' ? t('SetFaild') : silence(), 'error')
}
