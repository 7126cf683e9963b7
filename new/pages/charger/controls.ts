import { firstStarts, modes, secondStarts, started } from '../../../accessories/charger/control.ts'
import { pile, power, purpose } from '../../../accessories/charger/facts.ts'
import { secondPiles } from '../../../accessories/charger/orders.ts'
import type { Words } from '../../../device/places.ts'
import { choice, mayBe, number, section } from '../../../device/rows.ts'
import { currentRange } from './tables.ts'

export const isFirst = (at: Words) => [1, 2, 4].includes(at(pile)!)
/** Nobody knows the registers of kinds that are still to come. */
const isSecond = (at: Words) => mayBe(pile, ...secondPiles)(at, at)

/** Who decides when the car is charged: 0 the mode, otherwise a start and a stop. */
const scene = (at: Words) => (isFirst(at) ? (at(purpose) === 2 ? at(28) : at(purpose)) : at(51)) ?? 0
/** An operator elsewhere decides. One that is made for operators can still be started and stopped here. */
export const isOperated = (at: Words) => (isFirst(at) ? at(28) === 1 : at(51) === 2)
export const isBound = (at: Words) => isOperated(at) && (!isFirst(at) || at(purpose) === 2)

const ways = [
  choice('EVChange.modeSelect', 2, modes, (at) => isFirst(at) && !scene(at)),
  choice('EVChange.modeSelect', 29, firstStarts, (at) => isFirst(at) && scene(at)),
  choice('EVChange.modeSelect', 52, modes, (at) => isSecond(at) && !scene(at)),
  choice('EVChange.modeSelect', started, secondStarts, (at) => isSecond(at) && scene(at)),
]

const most = 'EVChange.maximumChargingCurrent'
const range = (at: Words) => `${currentRange({ pileType: at(pile)!, typePower: at(power)! }).join(' ~ ')} A`

/** What a charger does at a tap. */
export const controls = [
  section('EVChange.charge', ways, (at) => isFirst(at) || isSecond(at)),
  section(most, [number(most, 82, range)], (at) => isFirst(at) && at(purpose) !== 1 && !isOperated(at)),
]

/** It charges by GREEN or ECO, and can be told to hurry. */
export const canHurry = (at: Words) => {
  const mode = ways.find(({ when }) => when!(at, at))?.place.read(at) ?? 0
  return !(isFirst(at) && at(purpose) === 1) && [2, 3].includes(mode)
}
