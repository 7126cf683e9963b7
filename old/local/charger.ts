import { open } from '../../accessories/accessory.ts'
import { wordsIn } from '../../accessories/charger/facts.ts'
import { evTwo, home } from '../../accessories/charger/kinds.ts'
import { known } from '../../base/storage.ts'
import { oldFront } from '../../device/facts.ts'
import type { Section } from '../../device/rows.ts'
import { meaning } from '../shell/format.ts'
import { firstFamily, secondFamily } from './chargerTables.ts'
import { readFigures } from './requests.ts'

/** Whether the charger is of the first family, as the login has found out from its serial number. */
const isFirst = () => known('EvChanger') === '1'
export const familyOf = () => (isFirst() ? firstFamily() : secondFamily())
export const settingsPath = () => (isFirst() ? '/bdchargerg2home' : '/settingTwoLocal')

/** Starts to read the charger while its page is still loading. */
export function enterCharger() {
  const rows = async (): Promise<{ default: Section[] }> => ({ default: familyOf().settings })
  const front = { leave() {}, facts: [[oldFront, 1]] as [number, number][] }
  return open({ of: isFirst() ? home : evTwo, local: true, rows }, front, 'charger')
}

/** The present state of the charger, in the units that are shown. */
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

/** Empty for an unknown state, which newer chargers can have. */
export const stateText = (state?: number | string) => meaning('chargerState', state)

/** 1 h 05 min; a short one in minutes alone. */
export function formatSeconds(seconds: number) {
  const minutes = Math.floor(seconds / 60)
  const [hours, rest] = [Math.floor(minutes / 60), minutes % 60]
  return hours ? `${hours} h ${String(rest).padStart(2, '0')} min` : `${rest} min`
}
