import { isCode, settings } from '../../base/settings.ts'
import { keep, session } from '../../base/storage.ts'
import { toast } from '../../base/toast.ts'
import { t } from '../../base/words.ts'
import type { Device } from '../../device/device.ts'
import type { Line, Word } from '../models/line.ts'
import { hubPath, pathOf, startOf } from './lines.ts'

export type Level = 1 | 2 | 3

/** Granted by a hub for this session, and only for the device that took the code; no address can bring it. */
export const granted = () => {
  const unlocked = sessionStorage.getItem('unlocked') ?? session('sn')
  return unlocked === session('sn') ? Number(session('setOption')) : 0
}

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
 * the older protocol take none. Where no document says that a line has a register for codes, that register is assumed: it
 * could as well hold a limit of the grid.
 */
export async function unlock(code: string, line: Line, device?: Device, wanted: Level = 1): Promise<Level | undefined> {
  const { tried = 0, basic, advanced, any } = line.codes ?? {}
  if (!device || !(line.codes || settings.confirmedRegisters)) return grantFrom(wanted, match(code, {}))
  if (any) return unlockWithAny(code, device)
  if (device.state.value !== 'read' && (basic ?? advanced) !== undefined) await device.read()
  const outcome = await device.channel.write([{ reg: tried, val: code }], { field: 'Data' })
  if (outcome === 'unanswered') return refuse('InvNoResponse')
  const read = (register?: number) => (register === undefined ? undefined : device.image.at(register))
  const codes = { basic: read(basic), advanced: read(advanced) }
  return grantFrom(wanted, outcome === 'done' ? match(code, codes) : undefined)
}

const grantFrom = (wanted: Level, level: Level | undefined) =>
  level && level >= wanted ? grant(level) : refuse('UnlockFaild')

/** Here the service access code shows further rows, and the device never sees it. */
async function unlockWithAny(code: string, { channel }: Device) {
  const service = isCode(settings.serviceAccessCode, code)
  const outcome = service ? 'done' : await channel.write([{ reg: 0, val: code }], { field: 'Data' })
  if (outcome === 'unanswered') return refuse('InvNoResponse')
  if (outcome !== 'done') return refuse(outcome === 'busy' ? 'Importing_safety_regulations' : 'UnlockFaild')
  keep(sessionStorage, { showAll: service ? 1 : 0 })
  return grant(service ? 3 : 2)
}

function grant(level: Level) {
  keep(sessionStorage, { setOption: level, unlocked: session('sn') })
  return level
}

function refuse(message: string): undefined {
  toast(t(message), 'error')
}
