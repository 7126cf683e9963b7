import type { Accessory } from '../accessory.ts'
import { evTwoFacts, homeFacts } from './facts.ts'
import { firstOrder, secondOrder } from './orders.ts'

const fields: Accessory['untyped'] = ['number', 'time', 'clock', 'password', 'command']

export const evTwo: Accessory = {
  deviceType: 4,
  category: 4,
  types: [2],
  order: secondOrder,
  untyped: fields,
  facts: evTwoFacts,
}

export const home: Accessory = {
  deviceType: 4,
  category: 4,
  types: [1],
  order: firstOrder,
  untyped: [...fields, 'choice'],
  facts: homeFacts,
}
