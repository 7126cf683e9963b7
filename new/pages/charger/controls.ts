import { firstStarts, modes, secondStarts, started } from '../../../accessories/charger/control.ts'
import { pile, power, purpose } from '../../../accessories/charger/facts.ts'
import { secondPiles } from '../../../accessories/charger/orders.ts'
import type { Words } from '../../../device/places.ts'
import { choice, mayBe, number, section } from '../../../device/rows.ts'
import { currentRange } from './tables.ts'

/** Whether the charger is of the first generation. */
export const isFirst = (at: Words) => [1, 2, 4].includes(at(pile)!)
/** Of the second generation. Newer ones may have other registers. */
const isSecond = (at: Words) => mayBe(pile, ...secondPiles)(at, at)

/** 0: the chosen mode decides when the car is charged. Otherwise it is started and stopped by hand. */
const scene = (at: Words) => (isFirst(at) ? (at(purpose) === 2 ? at(28) : at(purpose)) : at(51)) ?? 0
/** An operator controls the charger from afar. */
export const isOperated = (at: Words) => (isFirst(at) ? at(28) === 1 : at(51) === 2)
/** It can't even be started and stopped here. Chargers that are made for operators still can. */
export const isBound = (at: Words) => isOperated(at) && (!isFirst(at) || at(purpose) === 2)

const ways = [
  choice('EVChange.modeSelect', 2, modes, (at) => isFirst(at) && !scene(at)),
  choice('EVChange.modeSelect', 29, firstStarts, (at) => isFirst(at) && scene(at)),
  choice('EVChange.modeSelect', 52, modes, (at) => isSecond(at) && !scene(at)),
  choice('EVChange.modeSelect', started, secondStarts, (at) => isSecond(at) && scene(at)),
]

const most = 'EVChange.maximumChargingCurrent'
const range = (at: Words) => `${currentRange({ pileType: at(pile)!, typePower: at(power)! }).join(' ~ ')} A`

/** The controls on the charger's first page. START and STOP would be a switch if the section had their label. */
export const controls = [
  section('EVChange.mode', ways, (at) => isFirst(at) || isSecond(at)),
  section(most, [number(most, 82, range)], (at) => isFirst(at) && at(purpose) !== 1 && !isOperated(at)),
]

/** Whether fast charging is offered: only the modes GREEN and ECO are slower. */
export const canHurry = (at: Words) => {
  const mode = ways.find(({ when }) => when!(at, at))?.place.read(at) ?? 0
  return !(isFirst(at) && at(purpose) === 1) && [2, 3].includes(mode)
}
