import { toast } from '../../base/toast.ts'
import { isNewBuild, serverVersion } from '../../base/version.ts'
import { t } from '../../base/words.ts'

/**
 * Loads a newer build when the server has one. If the user has begun by then, the next opening does: what was typed would
 * be lost, and nobody would tell how a write has ended.
 */
export async function checkVersion() {
  let hasBegun = false
  for (const kind of ['pointerdown', 'keydown'])
    addEventListener(kind, () => (hasBegun = true), { once: true, capture: true })
  const version = await serverVersion('./version.json')
  if (hasBegun || !isNewBuild(version)) return
  toast(t('needUpdateTip'))
  location.reload()
}
