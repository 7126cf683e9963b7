import { is } from '../../device/rows.ts'
import type { Words } from '../../device/places.ts'
import type { AccessoryPage } from '../accessory.ts'
import { state } from './facts.ts'
import { evTwo, home } from './kinds.ts'

const text = 'The_device_is_charging_and_the_settings_cannot_be_modified'

const ofEvTwo = { of: evTwo, closed: { when: is(state, 2, 4), text } }
const ofHome = { of: home, closed: { when: is(state, 2), text } }

const evTwoBasics = { title: 'Basic_information', rows: () => import('./evTwoBasics.ts'), ...ofEvTwo }
const evTwoSettings = {
  title: 'Charger_setting',
  rows: () => import('./evTwoSettings.ts'),
  ...ofEvTwo,
  instead: (at: Words) => (at(74) === 1 ? '/chargerg2ocpp' : undefined),
}
const homeBasics = { title: 'Basic_information', rows: () => import('./homeBasics.ts'), ...ofHome }
const homeSettings = { title: 'Charger_setting', rows: () => import('./homeSettings.ts'), ...ofHome }
const homeAdvanced = { title: 'Advanced_setting', rows: () => import('./homeAdvanced.ts'), ...ofHome }

export default [
  { path: '/EvTwoBasic', ...evTwoBasics, back: '/EvTwo' },
  { path: '/EvTwoBasicLocal', ...evTwoBasics, local: true, back: '/settingTwoLocal' },
  { path: '/EvTwochargerSetting', ...evTwoSettings, back: '/EvTwo' },
  { path: '/EvTwochargerSettingLocal', ...evTwoSettings, local: true, back: '/settingTwoLocal' },
  { path: '/chargerg2home-information', ...homeBasics, back: '/chargerg2home' },
  { path: '/local-chargerg2home-information', ...homeBasics, local: true, back: '/bdchargerg2home' },
  { path: '/chargerg2home-chargersetting', ...homeSettings, back: '/chargerg2home' },
  { path: '/local-chargerg2home-chargersetting', ...homeSettings, local: true, back: '/bdchargerg2home' },
  { path: '/chargerg2home-advancedsetting', ...homeAdvanced, back: '/chargerg2home' },
  { path: '/local-chargerg2home-advancedsetting', ...homeAdvanced, local: true, back: '/bdchargerg2home' },
] satisfies AccessoryPage[]
