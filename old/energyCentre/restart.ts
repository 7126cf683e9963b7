import type { How } from '../../base/page.ts'
import { keep, local } from '../../base/storage.ts'
import { SETAPI } from '../shell/settingApi.ts'

// A gateway restarts until it reports again. To notice that, the time of its last report before is stored.

const key = (wifiSn: string) => `eccLastUploadTime_${wifiSn}`

export const keepRestart = (wifiSn: string, lastUpload?: string) =>
  keep(localStorage, { [key(wifiSn)]: lastUpload && JSON.stringify(lastUpload) })

/** True from the restart until `isRestarting` has found that the gateway reports again. */
export const wasRestarted = (wifiSn: string) => !!local(key(wifiSn))

export async function isRestarting(wifiSn: string, how: How) {
  const before = local(key(wifiSn))
  if (!before) return false
  const heard = await SETAPI.getEccRedisInfo({ wifiSn }, how)
  if (!heard?.uploadTime || before === JSON.stringify(heard.uploadTime)) return true
  keepRestart(wifiSn)
  return false
}
