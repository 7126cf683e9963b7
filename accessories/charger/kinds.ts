import { onSite } from '../../device/facts.ts'
import type { Words } from '../../device/places.ts'
import type { Accessory } from '../accessory.ts'
import { evTwoFacts, homeFacts, pile } from './facts.ts'
import { firstOrder, secondOrder, secondPiles } from './orders.ts'

const untyped: Accessory['untyped'] = ['number', 'time', 'clock', 'password', 'command', 'slots']

export const evTwo: Accessory = {
  deviceType: 4,
  category: 4,
  types: [2],
  order: secondOrder,
  untyped,
  facts: evTwoFacts,
}

export const home: Accessory = {
  deviceType: 4,
  category: 4,
  types: [1],
  order: firstOrder,
  untyped,
  facts: homeFacts,
}

/** A charger of the second family on a page of the first one: its registers have other meanings. */
export const isStrange = (at: Words) => secondPiles.includes(at(pile)!)
export const toItsMenu = (at: Words) => (isStrange(at) ? (at(onSite) ? '/settingTwoLocal' : '/EvTwo') : undefined)
