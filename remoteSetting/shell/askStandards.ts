import { readJson } from '../../base/storage.ts'
import { told } from '../models/gridStandards.ts'
import { edition } from './editions.ts'
import { standardNames } from './requests.ts'

/** By device type, the code that the prennik edition doesn't offer. */
const withheld: Record<number, number> = { 4: 5, 16: 40, 100: 5, 101: 5 }

const asked = new Set<number>()

/**
 * Loads the names of a device type's grid standards. Until the cloud has told them, which it can't on the device's own
 * Wi-Fi, the last ones count.
 */
export async function askStandards(type: number) {
  if (asked.has(type)) return
  asked.add(type)
  const kept = `gridStandards${type}`
  function take(names: string[]) {
    if (edition() === 'prennik') delete names[withheld[type]!]
    if (names.length) told.set(type, names)
  }
  take((readJson(localStorage.getItem(kept)) ?? []) as string[])
  const reply = await standardNames(type).catch(() => undefined)
  if (!reply?.result?.length) return void asked.delete(type)
  localStorage.setItem(kept, JSON.stringify(reply.result))
  take(reply.result)
}
