import { toast } from '../../base/toast.ts'
import { isNewBuild, serverVersion } from '../../base/version.ts'
import { t } from '../../base/words.ts'

/** Loads a newer build when the server has one. */
export async function checkVersion() {
  if (!isNewBuild(await serverVersion('./version.json'))) return
  toast(t('needUpdateTip'))
  location.reload()
}
