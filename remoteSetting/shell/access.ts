import { isCode, settings } from '../../base/settings.ts'
import { staying } from '../../base/stay.ts'
import { busy, toast } from '../../base/toast.ts'
import { t } from '../../base/words.ts'
import type { Outcome } from '../../device/channels.ts'
import type { Device } from '../../device/device.ts'
import { inHand, learn } from '../../device/inHand.ts'
import { numberOf } from '../../device/places.ts'
import { knownOf, knows } from '../../device/registers.ts'
import type { Line, Word } from '../models/line.ts'
import { hubPath, pathOf, startOf } from './lines.ts'

export type Level = 1 | 2 | 3

/** The level that a code has opened for the device in hand. It can't be set through an address. */
export const granted = () => Number(inHand().setOption)

export const levelOf = (word: Word): Level => (word.startsWith('super') ? 3 : word.startsWith('advanced') ? 2 : 1)

/** From the basic page back to the hub, for users whose code doesn't open the menu. */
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
 * Opens a level with a code. The device has to accept the code before it is compared with the known ones. If it isn't
 * known whether a line has a register for codes, none is written, as that register could hold a limit of the grid.
 * After leaving the hub the answer no longer counts, as it may be about another device.
 */
export async function unlock(code: string, line: Line, device?: Device, wanted: Level = 1): Promise<Level | undefined> {
  const stay = staying()
  const answer = await busy(levelFor(code, line, device))
  if (stay.aborted) return
  if (typeof answer !== 'number') return refuse(answer)
  if (answer < wanted) return refuse('UnlockFaild')
  learn({ setOption: answer })
  // On these lines the service access code shows further rows.
  if (line.codes?.any) learn({ showAll: answer === 3 ? 1 : 0 })
  return answer
}

/** Why a device hasn't taken a code: only a plain no is about the code. */
function whyNot(outcome: Outcome) {
  if (typeof outcome === 'object') return outcome.refused
  return { busy: 'Importing_safety_regulations', unanswered: 'InvNoResponse' }[outcome as string] ?? 'UnlockFaild'
}

/** Shows the device a code, once it has answered everything else. */
const enter = (reg: number, val: string, { channel, inTurn }: Device) =>
  inTurn(() => channel.write([{ reg, val }], { field: 'Data' }))

/** The level that a code opens, or the message that says why it opens none. */
async function levelFor(code: string, line: Line, device?: Device): Promise<Level | string> {
  const { tried = 0, basic, advanced, any } = line.codes ?? {}
  if (!device) return match(code, {}) ?? 'UnlockFaild'
  // The device may know this code, but nobody knows how to ask it.
  if (!line.codes && !knows(knownOf(line.key), tried)) return match(code, {}) ?? 'NotSetUp'
  if (any) return levelForAny(code, device)
  const registers = [basic, advanced].filter((register) => typeof register === 'number')
  const isUnread = () => registers.some((register) => device.image.at(register) === undefined)
  // A hub that was just opened is still being read: that tells them, too.
  if (isUnread()) await (device.state.value === 'reading' ? device.read() : device.look())
  const outcome = await enter(tried, code, device)
  if (outcome !== 'done') return whyNot(outcome)
  const read = (register?: number | 'setting') =>
    register === 'setting' ? numberOf(settings.advancedUnlockCode) : register && device.image.at(register)
  const level = match(code, { basic: read(basic), advanced: read(advanced) })
  if (level) return level
  // If the codes of the line are unknown, any code that the device accepts opens the advanced level.
  if (!line.codes) return 2
  if (!isUnread()) return 'UnlockFaild'
  // The device's own codes are unread, so this one may be right: say why they are, and not that it is wrong.
  return device.state.value === 'read' ? 'NotSetUp' : 'InvNoResponse'
}

/** Any code that the device accepts opens the level. The service access code isn't sent to the device. */
async function levelForAny(code: string, device: Device): Promise<Level | string> {
  const service = isCode(settings.serviceAccessCode, code)
  const outcome = service ? 'done' : await enter(0, code, device)
  if (outcome !== 'done') return whyNot(outcome)
  return service ? 3 : 2
}

function refuse(message: string): undefined {
  toast(t(message), 'error')
}
