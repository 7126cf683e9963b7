import { session } from '../../base/storage.ts'
import { ownFacts, type Facts } from '../../device/facts.ts'
import { localPost } from '../../device/local.ts'
import type { Accessory } from '../accessory.ts'

/** Whether the home has a battery, as the box itself says on site. The cloud doesn't tell. */
export const battery = ownFacts

async function facts(cloud: unknown): Promise<Facts> {
  if (cloud) return []
  const live = (await localPost({ optType: 'ReadRealTimeData', pwd: session('bdPwd') })) as { Data?: number[] } | null
  const told = live?.Data?.[17]
  return told === undefined ? [] : [[battery, told]]
}

export const box: Accessory = { category: 7, types: [50], order: -1, facts, rests: true }
