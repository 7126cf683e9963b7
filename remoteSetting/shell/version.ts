import { toast } from '../../base/toast.ts'
import { t } from '../../base/words.ts'

/** Loads a newer build when the server has one; once for each, for a cache may keep giving the old one. */
export async function checkVersion() {
  const reply = await fetch(`./version.json?t=${Date.now()}`).catch(() => undefined)
  const { version } = reply?.ok ? await reply.json() : {}
  if (!(version > __BUILD__) || sessionStorage.getItem('reloadedFor') === String(version)) return
  sessionStorage.setItem('reloadedFor', String(version))
  toast(t('needUpdateTip'))
  location.reload()
}
