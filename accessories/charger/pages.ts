/*
 * Lists the settings pages of both charger families, with a cloud and an on-site path for nearly
 * all of them. Constants hold what such twins share, and the table at the end adds path, local and
 * back. Where set, closed gives the states in which settings are locked, and instead gives another
 * path for a charger that belongs elsewhere, because of its family or its operator.
 */
import { oldFront, onSite } from '../../device/facts.ts'
import type { Words } from '../../device/places.ts'
import { is, type Condition } from '../../device/rows.ts'
import type { AccessoryPage } from '../accessory.ts'
import { state } from './facts.ts'
import { evTwo, home, isStrange, toItsMenu } from './kinds.ts'

const text = 'The_device_is_charging_and_the_settings_cannot_be_modified'

/** In the old front end settings stay open while it charges: the charger itself refuses what it can't take. */
const isBusy: Condition = (at) => !at(oldFront) && is(state, 2, 4)(at)
const ofEvTwo = { of: evTwo, closed: { when: isBusy, text } }
/**
 * Unlike isBusy, this closes in state 2 alone, and in either front end. A page with its own
 * instead has to state it after this spread, or toItsMenu would win.
 */
const ofHome = { of: home, closed: { when: is(state, 2), text }, instead: toItsMenu }

/** The page for chargers that belong to an operator, one for each family. */
const ocpp = (at: Words, family = '') => `${at(onSite) ? '/bdchargerg2ocpp' : '/chargerg2ocpp'}${family}`
/**
 * The family is checked first, because registers mean something else on a charger of the second
 * family. A home charger with 1 in 28 goes to '/bdchargerg2ocpp' on site and to '/chargerg2ocpp'
 * otherwise; with another value it stays on the page.
 */
const operated = (at: Words) => toItsMenu(at) ?? (at(28) === 1 ? ocpp(at) : undefined)

/**
 * The table is loaded eagerly by the routes, so rows wraps its import in a function: the rows of a
 * page load only when it is called.
 */
const evTwoBasics = { title: 'Basic_information', rows: () => import('./evTwoBasics.ts'), ...ofEvTwo }
const evTwoSettings = {
  title: 'Charger_setting',
  rows: () => import('./evTwoSettings.ts'),
  ...ofEvTwo,
  // Here 74 decides, not 28: a 1 leads to '/chargerg2ocpp/EvTwo', or on site to
  // '/bdchargerg2ocpp/EvTwo'.
  instead: (at: Words) => (at(74) === 1 ? ocpp(at, '/EvTwo') : undefined),
}
const evTwoAdvanced = { title: 'Advanced_setting', rows: () => import('./evTwoAdvanced.ts'), ...ofEvTwo }
/**
 * Without the spread of ofEvTwo it has no closed, so states 2 and 4 don't lock it.
 */
const evTwoRestrict = { title: 'Charging_restrict', rows: () => import('./evTwoRestrict.ts'), of: evTwo }
const evTwoOcpp = { title: 'OCPP', rows: () => import('./evTwoOcpp.ts'), ...ofEvTwo }

const homeBasics = { title: 'Basic_information', rows: () => import('./homeBasics.ts'), ...ofHome }
const homeSettings = {
  title: 'Charger_setting',
  rows: () => import('./homeSettings.ts'),
  ...ofHome,
  instead: operated,
}
const homeAdvanced = {
  title: 'Advanced_setting',
  rows: () => import('./homeAdvanced.ts'),
  ...ofHome,
  instead: operated,
}
const homeAll = { title: 'Charger_setting', rows: () => import('./homeAll.ts'), ...ofHome, instead: operated }
const homeModbus = { title: 'Modbus_Setting', rows: () => import('./homeModbus.ts'), ...ofHome }
const homeRestrict = { title: 'Charging_restrict', rows: () => import('./homeRestrict.ts'), ...ofHome }
const homeOcpp = {
  title: 'OCPP',
  rows: () => import('./homeOcpp.ts'),
  ...ofHome,
  // A charger of the second family goes straight to its own OCPP page, not to its menu. That page
  // has no instead, so the detour ends there.
  instead: (at: Words) => (isStrange(at) ? ocpp(at, '/EvTwo') : undefined),
}
const homeWhole = { title: 'Charger_setting', ...ofHome, local: true, back: '/bdchargerg2home' } as const

/**
 * A front end without a cloud gets only the entries with local, so an on-site path needs that
 * mark, and a back that is local too.
 */
export default [
  { path: '/EvTwoBasic', ...evTwoBasics, back: '/EvTwo' },
  { path: '/EvTwoBasicLocal', ...evTwoBasics, local: true, back: '/settingTwoLocal' },
  { path: '/EvTwochargerSetting', ...evTwoSettings, back: '/EvTwo' },
  { path: '/EvTwochargerSettingLocal', ...evTwoSettings, local: true, back: '/settingTwoLocal' },
  { path: '/EvTwoAdvanced', ...evTwoAdvanced, back: '/EvTwo' },
  { path: '/EvTwoAdvancedLocal', ...evTwoAdvanced, local: true, back: '/settingTwoLocal' },
  { path: '/EvTwoRestrict', ...evTwoRestrict, back: '/EvTwoAdvanced' },
  { path: '/EvTwoRestrictLocal', ...evTwoRestrict, local: true, back: '/EvTwoAdvancedLocal' },
  { path: '/chargerg2ocpp/EvTwo', ...evTwoOcpp, back: '/EvTwo' },
  { path: '/bdchargerg2ocpp/EvTwo', ...evTwoOcpp, local: true, back: '/settingTwoLocal' },

  { path: '/chargerg2home-information', ...homeBasics, back: '/chargerg2home' },
  { path: '/local-chargerg2home-information', ...homeBasics, local: true, back: '/bdchargerg2home' },
  { path: '/chargerg2home-chargersetting', ...homeSettings, back: '/chargerg2home' },
  { path: '/local-chargerg2home-chargersetting', ...homeSettings, local: true, back: '/bdchargerg2home' },
  { path: '/chargerg2home-advancedsetting', ...homeAdvanced, back: '/chargerg2home' },
  { path: '/local-chargerg2home-advancedsetting', ...homeAdvanced, local: true, back: '/bdchargerg2home' },
  { path: '/chargerg2home-allsettings', ...homeAll, back: '/chargerg2home' },
  { path: '/EVsettingtype', ...homeRestrict, back: '/chargerg2home-advancedsetting' },
  { path: '/settingtype', ...homeRestrict, local: true, back: '/local-chargerg2home-advancedsetting' },
  { path: '/chargerg2modbus', ...homeModbus, back: '/chargerg2home' },
  { path: '/bdchargerg2modbus', ...homeModbus, local: true, back: '/bdchargerg2home' },
  { path: '/chargerg2ocpp', ...homeOcpp, back: '/chargerg2home' },
  { path: '/bdchargerg2ocpp', ...homeOcpp, local: true, back: '/bdchargerg2home' },
  { path: '/localEVsetFamily', ...homeWhole, rows: () => import('./homeFamily.ts') },
  { path: '/localEVsetOperation', ...homeWhole, rows: () => import('./homeOperation.ts') },
] satisfies AccessoryPage[]
