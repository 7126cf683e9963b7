import { ref } from 'vue'
import { pause } from '../../../base/poll.ts'
import { trackSave } from '../../../base/saves.ts'
import { busy, toast } from '../../../base/toast.ts'
import { t } from '../../../base/words.ts'
import { closePage } from '../../shell/leave.ts'
import { smartScheduleApi } from './requests.ts'

/** Pages wait under this name while the schedule is being switched. */
export const turning = 'smartSchedule'
export const isTurning = ref(false)

async function change(switchX: 0 | 1, known: string) {
  const quiet = { quiet: true }
  try {
    const wifiSn = known || (await smartScheduleApi.getSmartScheduleDevInfo({}, quiet))?.[0]?.wsn
    if (!wifiSn) return false
    await smartScheduleApi.smartSwitch(wifiSn, { wifiSn, switchX }, quiet)
    return true
  } catch {
    return false
  }
}

/**
 * Switches the smart schedule on or off, then closes the page. Without `wifiSn` it is the site's own hub. `prepare` saves
 * what it needs, and gives false if that was refused. It goes on even if the user leaves meanwhile.
 */
export async function turn(
  switchX: 0 | 1,
  wifiSn: string,
  signal: AbortSignal,
  prepare: () => Promise<unknown> = async () => true,
) {
  const switched = async () => Boolean(await prepare()) && change(switchX, wifiSn)
  isTurning.value = true
  const isDone = await busy(trackSave(switched(), turning)).finally(() => (isTurning.value = false))
  if (!isDone) return toast(t('config.failure'), 'error')
  toast(t('config.succeess'), 'success')
  await pause(1000, signal)
  void closePage()
}
