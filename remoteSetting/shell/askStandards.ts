import { readJson } from '../../base/storage.ts'
import { told } from '../models/gridStandards.ts'
import { edition } from './editions.ts'
import { standardNames } from './requests.ts'

/** By device type, the code that the prennik edition doesn't offer. */
const withheld: Record<number, number> = { 4: 5, 16: 40, 100: 5, 101: 5 }

/** Loads the names of a device type's grid standards. If the cloud can't be reached, the last ones are used. */
export async function askStandards(type: number) {
  if (told.has(type)) return
  const kept = `gridStandards${type}`
  const reply = await standardNames(type).catch(() => undefined)
  if (reply?.result?.length) localStorage.setItem(kept, JSON.stringify(reply.result))
  const names = (readJson(localStorage.getItem(kept)) ?? []) as string[]
  if (edition() === 'prennik') delete names[withheld[type]!]
  if (names.length) told.set(type, names)
}
