import { pause } from '../../../base/poll.ts'
import { busy, toast } from '../../../base/toast.ts'
import { t } from '../../../base/words.ts'
import { closePage } from '../../shell/leave.ts'
import { smartScheduleApi } from './requests.ts'

/** Switches the smart schedule on or off at the hub, whose page then closes. */
export async function turn(switchX: 0 | 1, wifiSn: string, signal: AbortSignal) {
  try {
    await busy(smartScheduleApi.smartSwitch(wifiSn, { wifiSn, switchX }, { signal, quiet: true }))
  } catch (error) {
    if (!signal.aborted) toast(t('config.failure'), 'error')
    throw error
  }
  toast(t('config.succeess'), 'success')
  await pause(1000, signal)
  void closePage()
}
