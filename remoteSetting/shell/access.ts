import { isCode, settings } from '../../base/settings.ts'
import { staying } from '../../base/stay.ts'
import { busy, toast } from '../../base/toast.ts'
import { t } from '../../base/words.ts'
import type { Device } from '../../device/device.ts'
import { inHand, learn } from '../../device/inHand.ts'
import { knownOf, knows } from '../../device/registers.ts'
import type { Line, Word } from '../models/line.ts'
import { hubPath, pathOf, startOf } from './lines.ts'

export type Level = 1 | 2 | 3

/** Granted by a hub to the device in hand, as long as it is; no address can bring it. */
export const granted = () => Number(inHand().setOption)

export const levelOf = (word: Word): Level => (word.startsWith('super') ? 3 : word.startsWith('advanced') ? 2 : 1)

/** Who came in at the basic level knows no menu. */
export function backOf(line: Line, word: Word, local: boolean) {
  if (!('set' in line.pages)) return hubPath(local)
  return word === 'basic' && granted() === 1 ? startOf(line, local) : pathOf(line, 'setlist', local)
}

/** The level that a code opens. A password that wasn't read matches nothing. */
export function match(code: string, { basic, advanced }: { basic?: number; advanced?: number }): Level | undefined {
  const known = [basic, advanced].map((word) => word?.toString().padStart(4, '0'))
  const found = [...known, settings.serviceAccessCode].findIndex((text) => isCode(text, code))
  return found < 0 ? undefined : ((found + 1) as Level)
}

/**
 * The device sees a code first: only one that it accepts is compared, and grants its level to this session. Devices of
 * the older protocol take none. Where nobody knows whether a line has a register for codes, that register is assumed: it
 * could as well hold a limit of the grid. Who has left the hub meanwhile can have another device in hand.
 */
export async function unlock(code: string, line: Line, device?: Device, wanted: Level = 1): Promise<Level | undefined> {
  const stay = staying()
  const answer = await busy(levelFor(code, line, device))
  if (stay.aborted) return
  if (typeof answer !== 'number') return refuse(answer)
  if (answer < wanted) return refuse('UnlockFaild')
  learn({ setOption: answer })
  // Here the service access code shows further rows.
  if (line.codes?.any) learn({ showAll: answer === 3 ? 1 : 0 })
  return answer
}

/** The level that a code opens, or the message that says why it opens none. */
async function levelFor(code: string, line: Line, device?: Device): Promise<Level | string> {
  const { tried = 0, basic, advanced, any } = line.codes ?? {}
  if (!device || !(line.codes || knows(knownOf(line.key), tried))) return match(code, {}) ?? 'UnlockFaild'
  if (any) return levelForAny(code, device)
  const registers = [basic, advanced].filter((register) => typeof register === 'number')
  const isUnread = () => registers.some((register) => device.image.at(register) === undefined)
  if (isUnread()) await device.look()
  const outcome = await device.channel.write([{ reg: tried, val: code }], { field: 'Data' })
  if (outcome === 'unanswered') return 'InvNoResponse'
  if (outcome !== 'done') return 'UnlockFaild'
  const read = (register?: number | 'setting') =>
    register === 'setting' ? Number(settings.advancedUnlockCode) : register && device.image.at(register)
  const level = match(code, { basic: read(basic), advanced: read(advanced) })
  if (level) return level
  // Where nothing is known of its codes, the one that it takes opens the advanced level.
  if (!line.codes) return 2
  if (!isUnread()) return 'UnlockFaild'
  // A code that was compared with nothing isn't wrong: the device was silent, or nobody has named where it keeps its own.
  return device.state.value === 'read' ? 'NotSetUp' : 'InvNoResponse'
}

/** Any code that the device accepts will do. The service access code it never sees. */
async function levelForAny(code: string, { channel }: Device): Promise<Level | string> {
  const service = isCode(settings.serviceAccessCode, code)
  const outcome = service ? 'done' : await channel.write([{ reg: 0, val: code }], { field: 'Data' })
  if (outcome === 'unanswered') return 'InvNoResponse'
  if (outcome !== 'done') return outcome === 'busy' ? 'Importing_safety_regulations' : 'UnlockFaild'
  return service ? 3 : 2
}

function refuse(message: string): undefined {
  toast(t(message), 'error')
}
