import { readJson } from '../../base/storage.ts'
import { told } from '../models/gridStandards.ts'
import { edition } from './editions.ts'
import { standardNames } from './requests.ts'

/** By device type, the code that the prennik edition doesn't offer. */
const withheld: Record<number, number> = { 4: 5, 16: 40, 100: 5, 101: 5 }

/** The cloud knows what each code means to a device type. Where it can't be reached we hold to what it said last. */
export async function askStandards(type: number) {
  if (told.has(type)) return
  const kept = `gridStandards${type}`
  const reply = await standardNames(type).catch(() => undefined)
  if (reply?.result?.length) localStorage.setItem(kept, JSON.stringify(reply.result))
  const names = (readJson(localStorage.getItem(kept)) ?? []) as string[]
  if (edition() === 'prennik') delete names[withheld[type]!]
  if (names.length) told.set(type, names)
}
