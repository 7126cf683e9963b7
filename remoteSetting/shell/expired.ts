import { showDialog } from 'vant'
import { closeToast } from '../../base/toast.ts'
import { t } from '../../base/words.ts'

export function tell() {
  // The page that asked says that nothing came, which is no news here.
  requestAnimationFrame(closeToast)
  return showDialog({ title: t('Tip'), message: t('LoginExpired'), confirmButtonText: t('OK') })
}
