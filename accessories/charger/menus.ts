/*
 * Builds the menus of charger settings, a cloud and an on-site one for each family, from shared
 * lists of ways to their pages. The home menus pass a charger of the second family on through
 * toItsMenu; the EvTwo menus have no such detour.
 */
import { is, type Condition } from '../../device/rows.ts'
import type { AccessoryMenu, Way } from '../accessory.ts'
import { state } from './facts.ts'
import { evTwo, home, toItsMenu } from './kinds.ts'

const ways = (basics: string, settings: string): Way[] => [
  { title: 'Basic_information', to: basics },
  { title: 'Charger_setting', to: settings },
]
/**
 * The home menu shuts this way in state 1 alone, its local twin in states 1 and 2. The EvTwo menus
 * list their advanced page without coded or shut.
 */
const coded = (to: string, when: Condition): Way => ({
  title: 'Advanced_setting',
  to,
  coded: true,
  shut: { when, text: 'PluggedIn' },
})

export default [
  {
    path: '/chargerg2home',
    title: 'Setting',
    of: home,
    ways: [
      ...ways('/chargerg2home-information', '/chargerg2home-chargersetting'),
      coded('/chargerg2home-advancedsetting', is(state, 1)),
    ],
    instead: toItsMenu,
  },
  {
    path: '/bdchargerg2home',
    local: true,
    title: 'Setting',
    of: home,
    ways: [
      ...ways('/local-chargerg2home-information', '/local-chargerg2home-chargersetting'),
      coded('/local-chargerg2home-advancedsetting', is(state, 1, 2)),
    ],
    instead: toItsMenu,
  },
  {
    path: '/EvTwo',
    title: 'Setting',
    of: evTwo,
    ways: [...ways('/EvTwoBasic', '/EvTwochargerSetting'), { title: 'Advanced_setting', to: '/EvTwoAdvanced' }],
  },
  {
    path: '/settingTwoLocal',
    local: true,
    title: 'Setting',
    of: evTwo,
    ways: [
      ...ways('/EvTwoBasicLocal', '/EvTwochargerSettingLocal'),
      { title: 'Advanced_setting', to: '/EvTwoAdvancedLocal' },
    ],
  },
] satisfies AccessoryMenu[]
