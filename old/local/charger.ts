import { open } from '../../accessories/accessory.ts'
import { wordsIn } from '../../accessories/charger/facts.ts'
import { evTwo, home } from '../../accessories/charger/kinds.ts'
import { local } from '../../base/storage.ts'
import { oldFront } from '../../device/facts.ts'
import type { Section } from '../../device/rows.ts'
import { meaning } from '../shell/format.ts'
import { firstFamily, secondFamily } from './chargerTables.ts'
import { readFigures } from './requests.ts'

/** The login has seen from its serial number which family a charger belongs to. */
const isFirst = () => local('EvChanger') === '1'
export const familyOf = () => (isFirst() ? firstFamily() : secondFamily())
export const settingsPath = () => (isFirst() ? '/bdchargerg2home' : '/settingTwoLocal')

/** Asks the charger what it holds while its page is on the way. */
export function enterCharger() {
  const rows = async (): Promise<{ default: Section[] }> => ({ default: familyOf().settings })
  const front = { leave() {}, facts: [[oldFront, 1]] as [number, number][] }
  return open({ of: isFirst() ? home : evTwo, local: true, rows }, front, 'charger')
}

/** What it is doing, in the units shown. */
export async function readCharger() {
  const { SN, sn, Data, Information } = await readFigures()
  const word = wordsIn(Data!.map(Number))
  const energy = word('energy')
  return {
    sn: SN ?? sn,
    state: word('state'),
    power: word('power'),
    energy: energy === undefined ? undefined : energy / 10,
    duration: word('duration'),
    rated: Information![0],
    firmware: Information![4],
    lock: word('lock'),
  }
}

/** Newer chargers can have states that nobody here knows: those have no name. */
export const stateText = (state?: number | string) => meaning('chargerState', state)

/** 1 h 05 min; a short one in minutes alone. */
export function formatSeconds(seconds: number) {
  const minutes = Math.floor(seconds / 60)
  const [hours, rest] = [Math.floor(minutes / 60), minutes % 60]
  return hours ? `${hours} h ${String(rest).padStart(2, '0')} min` : `${rest} min`
}
