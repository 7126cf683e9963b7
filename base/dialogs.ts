import { showConfirmDialog, showDialog } from 'vant'
import { hush } from './toast.ts'
import { t } from './words.ts'

// Dialogs of the control kit, for the front ends that have none of their own.

/** Asks before something is done. */
export const confirmed = (title: string, message: string, yes = t('OK')): Promise<boolean> =>
  showConfirmDialog({ title, message, confirmButtonText: yes, cancelButtonText: t('Cancel') }).then(
    () => true,
    () => false,
  )

/** Whatever else failed meanwhile is no news. */
export const tellExpired = () =>
  hush(showDialog({ title: t('Tip'), message: t('LoginExpired'), confirmButtonText: t('OK') }))
