import { t } from '../../../base/words.ts'
import { confirmed } from '../../../components/dialogs.ts'

/** Asks whether to save the changes before the page is left. */
export const isToBeSaved = () =>
  confirmed(t('adapterBoxDetails.isSaveSettings'), {
    title: t('siteLiveData.tips'),
    confirmText: t('EVChange.determine'),
    cancelText: t('meter.cancel'),
    closeOnClickOverlay: false,
  })
