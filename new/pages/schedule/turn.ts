import type { How } from '../../../base/page.ts'
import { pause } from '../../../base/poll.ts'
import { busy, toast } from '../../../base/toast.ts'
import { Told } from '../../../base/told.ts'
import { t } from '../../../base/words.ts'
import { closePage } from '../../shell/leave.ts'
import { smartScheduleApi } from './requests.ts'

async function change(switchX: 0 | 1, known: string, how: How) {
  const wifiSn = known || (await smartScheduleApi.getSmartScheduleDevInfo({}, how))?.[0]?.wsn
  if (!wifiSn) throw new Told()
  await smartScheduleApi.smartSwitch(wifiSn, { wifiSn, switchX }, how)
}

/** Switches the smart schedule on or off, then closes the page. Without `wifiSn` it is the site's own hub. */
export async function turn(switchX: 0 | 1, wifiSn: string, signal: AbortSignal) {
  try {
    await busy(change(switchX, wifiSn, { signal, quiet: true }))
  } catch (error) {
    if (!signal.aborted) toast(t('config.failure'), 'error')
    throw error
  }
  toast(t('config.succeess'), 'success')
  await pause(1000, signal)
  void closePage()
}
