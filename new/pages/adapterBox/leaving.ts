import { t } from '../../../base/words.ts'
import { confirmed } from '../../../components/dialogs.ts'

/** Asks who leaves with changes. */
export const isToBeSaved = () =>
  confirmed(t('adapterBoxDetails.isSaveSettings'), {
    title: t('siteLiveData.tips'),
    confirmText: t('EVChange.determine'),
    cancelText: t('meter.cancel'),
    closeOnClickOverlay: false,
  })
