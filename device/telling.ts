import { toast } from '../base/toast.ts'
import { t } from '../base/words.ts'
import type { Outcome } from './channels.ts'

/** Says how a write ended. */
export function tell(outcome: Outcome) {
  if (outcome === 'done') toast(t('SetSuccess'), 'success')
  else if (typeof outcome === 'object') toast(t(outcome.refused), 'error')
  else if (outcome === 'busy') toast(t('Importing_safety_regulations'), 'error')
  else toast(t(outcome === 'refused' ? 'SetFaild' : 'InvNoResponse'), 'error')
}
