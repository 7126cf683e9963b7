/*
 * Asks the cloud whether the inverter can follow a schedule and turns the answer into a fact that
 * the work-mode rows read.
 */
import { momentText } from '../../../device/values.ts'
import type { Cloud } from '../../../device/channels.ts'
import { ownFacts, type Facts } from '../../../device/facts.ts'

/** 161 if the inverter can work by a schedule. Only the cloud knows. */
export const scheduleMode = ownFacts

export async function scheduleFacts({ post, device }: Cloud): Promise<Facts> {
  const { tokenId, sn: wifiSN, inverterSn: inverterSN } = device
  const now = new Date()
  // The minutes are shifted to local time: at UTC+2 the offset is -120, so 120 minutes are added.
  const currentTime = `${momentText(now.getTime() / 60_000 - now.getTimezoneOffset())}:00`
  const live = await post('/inverter/getInverterFromRedis', { tokenId, inverterSN, wifiSN, currentTime })
  // A missing touModeEn counts as 0, so the schedule mode isn't offered as 161 would have it.
  return [[scheduleMode, Number((live as { touModeEn?: number }).touModeEn ?? 0)]]
}
