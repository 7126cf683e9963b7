import { is } from '../../device/rows.ts'
import type { Words } from '../../device/places.ts'
import type { Accessory, AccessoryPage } from '../accessory.ts'
import { evTwoFacts, homeFacts, state } from './facts.ts'
import { firstOrder, secondOrder } from './orders.ts'

const fields: Accessory['untyped'] = ['number', 'time', 'clock', 'password', 'command']

const evTwo: Accessory = {
  deviceType: 4,
  category: 4,
  types: [2],
  order: secondOrder,
  untyped: fields,
  facts: evTwoFacts,
}

const home: Accessory = {
  deviceType: 4,
  category: 4,
  types: [1],
  order: firstOrder,
  untyped: [...fields, 'choice'],
  facts: homeFacts,
}

const text = 'The_device_is_charging_and_the_settings_cannot_be_modified'

const evTwoSettings = {
  title: 'Charger_setting',
  of: evTwo,
  rows: () => import('./evTwoSettings.ts'),
  closed: { when: is(state, 2, 4), text },
  instead: (at: Words) => (at(74) === 1 ? '/chargerg2ocpp' : undefined),
}
const homeSettings = {
  title: 'Charger_setting',
  of: home,
  rows: () => import('./homeSettings.ts'),
  closed: { when: is(state, 2), text },
}
const homeAdvanced = {
  title: 'Advanced_setting',
  of: home,
  rows: () => import('./homeAdvanced.ts'),
  closed: { when: is(state, 2), text },
}

export default [
  { path: '/EvTwochargerSetting', ...evTwoSettings },
  { path: '/EvTwochargerSettingLocal', ...evTwoSettings, local: true, back: '/settingTwoLocal' },
  { path: '/chargerg2home-chargersetting', ...homeSettings, back: '/chargerg2home' },
  { path: '/local-chargerg2home-chargersetting', ...homeSettings, local: true, back: '/bdchargerg2home' },
  { path: '/chargerg2home-advancedsetting', ...homeAdvanced, back: '/chargerg2home' },
  { path: '/local-chargerg2home-advancedsetting', ...homeAdvanced, local: true, back: '/bdchargerg2home' },
] satisfies AccessoryPage[]
