import { cutOff } from '../base/exchange.ts'
import { toast } from '../base/toast.ts'
import { t } from '../base/words.ts'
import type { Outcome } from './channels.ts'

/** Why there is no answer: through the cloud it can be the phone that has no network. */
export const silence = () => t(cutOff() ? 'NoNetwork' : 'InvNoResponse')

/** Says how a write ended; what was only started says so. */
export function tell(outcome: Outcome, done = 'SetSuccess') {
  if (outcome === 'done') toast(t(done), 'success')
  else if (typeof outcome === 'object') toast(t(outcome.refused), 'error')
  else if (outcome === 'busy') toast(t('Importing_safety_regulations'), 'error')
  else toast(outcome === 'refused' ? t('SetFaild') : silence(), 'error')
}
