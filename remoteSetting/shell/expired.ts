import { showDialog } from 'vant'
import { t } from '../../base/words.ts'

export const tell = () => showDialog({ title: t('Tip'), message: t('LoginExpired'), confirmButtonText: t('OK') })
