import { showConfirmDialog, showDialog } from 'vant'
import { t } from './words.ts'

// Dialogs of the control kit, for the front ends that have none of their own.

/** Asks before something is done. */
export const confirmed = (title: string, message: string, yes = t('OK')): Promise<boolean> =>
  showConfirmDialog({ title, message, confirmButtonText: yes, cancelButtonText: t('Cancel') }).then(
    () => true,
    () => false,
  )

export const tellExpired = () => showDialog({ title: t('Tip'), message: t('LoginExpired'), confirmButtonText: t('OK') })
