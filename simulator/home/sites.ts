/*
 * Defines the sites of the simulated cloud and opens the energy model of each. placeOf turns a
 * number into a place, taking the first four from a list and generating the rest by chance from
 * the number. energyOf joins the place's plan with prices and orders into a site, and caches it.
 * The id and serial helpers translate between site numbers and the texts used in calls, so a
 * change to how one writes must be matched in the one that reads.
 */
import { chance } from './chance.ts'
import { createSite, type Order, type Plan, type Site } from './energy.ts'
import { pricesOn, type Tariff, usualTariff } from './prices.ts'

export const models = {
  storage: { type: 33, name: 'Wendra LV 10', phases: 3, watts: 10_000 },
  small: { type: 46, name: 'Sapol LV 5', phases: 1, watts: 5000 },
  roof: { type: 4, name: 'Boost Air Mini 3', phases: 1, watts: 3000 },
  works: { type: 1, name: 'PCS 100', phases: 3, watts: 200_000 }, // two of them
} satisfies Record<string, { type: number; name: string; phases: 1 | 3; watts: number }>

export interface Place {
  number: number
  name: string
  model: keyof typeof models
  /** The day (since 1970) on which it was built. */
  built: number
  plan: Omit<Plan, 'seed' | 'since' | 'inverter' | 'prices' | 'scheduled' | 'orders'>
  /** It has an older dongle without ten-second data. */
  slowDongle?: boolean
  /** It is connected over the mobile network. */
  mobile?: boolean
  /** It has been offline for so many days. */
  silent?: number
}

/**
 * A day number since 1970, taken when the module loads, so the building dates move along with the
 * current year.
 */
const lastYear = Date.UTC(new Date().getFullYear() - 1, 0, 1) / 86_400_000

const home: Place = {
  number: 1,
  name: 'Our home',
  model: 'storage',
  built: lastYear + 106,
  plan: {
    roof: 9800,
    habits: { kind: 'family', watts: 420, heatPump: 2400, charger: 7400 },
    battery: { capacity: 13.8, power: 5000, reserve: 1.4 },
  },
}

const cabin: Place = {
  number: 2,
  name: 'Cabin by the lake',
  model: 'roof',
  built: lastYear + 182,
  plan: { roof: 3200, habits: { kind: 'family', watts: 90 } },
  slowDongle: true,
  mobile: true,
}

const parents: Place = {
  number: 3,
  name: 'Anna and Karl',
  model: 'small',
  built: lastYear + 263,
  plan: {
    roof: 5400,
    habits: { kind: 'family', watts: 260 },
    battery: { capacity: 5.1, power: 2500, reserve: 0.5 },
  },
}

export const works: Place = {
  number: 0,
  name: 'Joinery Holm',
  model: 'works',
  built: lastYear + 125,
  plan: {
    roof: 186_000,
    habits: { kind: 'works', watts: 48_000, charger: 22_000 },
    battery: { capacity: 466, power: 100_000, reserve: 46 },
  },
}

/**
 * placeOf uses the site number as the index here, so the order must match the number fields 0 to
 * 3.
 */
const known = [works, home, cabin, parents]
export const ownSites = [home, cabin, parents]
export const siteCount = 10_000

const streets = [
  'Mill Lane',
  'Station Road',
  'Orchard Way',
  'Chapel Street',
  'Birch Avenue',
  'Harbour Walk',
  'High Meadow',
]
const families = [
  'Berg',
  'Novak',
  'Silva',
  'Moreau',
  'Keller',
  'Rossi',
  'Jansen',
  'Murphy',
  'Lindholm',
  'Kowalski',
  'Weber',
]

/** The site with this number. All but our own sites are generated from the number. */
export function placeOf(number: number): Place {
  if (known[number]) return known[number]
  const pick = <T>(list: T[], n: number) => list[Math.floor(chance(n, number) * list.length)]!
  // parents stands here twice, and so is picked about twice as often as each of the others.
  const template = pick([home, cabin, parents, parents], 1)
  // One value sets house number, roof and silence together: 0.975 gives number 137, a roof factor
  // of 1.1875 and, as 0.015 * 500 = 7.5, eight silent days. Up to 0.96, silent stays undefined.
  const luck = chance(2, number)
  return {
    ...template,
    number,
    name: `${pick(families, 3)}, ${pick(streets, 4)} ${1 + Math.floor(luck * 140)}`,
    built: lastYear + 270 + Math.floor(chance(5, number) * 90),
    plan: { ...template.plan, roof: Math.round(template.plan.roof * (0.7 + 0.5 * luck)) },
    silent: luck > 0.96 ? Math.ceil((luck - 0.96) * 500) : undefined,
  }
}

/**
 * Keyed by the tariff object, so its sites can be collected once a replaced tariff is no longer
 * used. An edit in place would leave the old sites in the cache.
 */
const opened = new WeakMap<Tariff, Map<string, Site>>()

/** The energy of a site, which depends on its equipment, its users, and its prices. */
export function energyOf(
  { number, model, built, plan }: Place,
  tariff = usualTariff,
  scheduled?: number,
  orders: Order[] = [],
): Site {
  const sites = opened.get(tariff) ?? new Map<string, Site>()
  opened.set(tariff, sites)
  // Of the place just the number is included, so one number must stand for one fixed place. Orders
  // are compared by content, since ordersOf and touOrders build new arrays on each call.
  const key = JSON.stringify([number, scheduled, orders])
  const found = sites.get(key)
  if (found) return found
  const prices = (day: number) => pricesOn(day, tariff)
  const site = createSite({
    ...plan,
    seed: number * 100,
    since: built,
    inverter: models[model].watts,
    prices,
    scheduled,
    orders,
  })
  sites.set(key, site)
  return site
}

/*
 * A serial number contains the kind of device, the site, and a number within the site: HB0000011 is the first inverter
 * of site 1, whose id is 100001.
 */
const kinds = {
  inverter: 'HB',
  dongle: 'WF',
  battery: 'BM',
  pack: 'BP',
  charger: 'SC',
  adapterBox: 'SD',
  meter: 'ME',
  heatPump: 'HP',
  hub: 'KO',
  bi: 'BI',
  dataHub: 'DH',
  pcs: 'PC',
  cluster: 'CL',
}
export type Kind = keyof typeof kinds

export const siteId = ({ number }: Place) => String(100_000 + number)
export const numberOf = (siteId: unknown) => Number(siteId) - 100_000
export const serial = (kind: Kind, { number }: Place, which = 1) =>
  `${kinds[kind]}${String(number).padStart(6, '0')}${which}`

/**
 * HB0000011 splits into HB, 000001 and 1. Texts of another form, unknown letters and numbers above
 * siteCount give undefined. A single digit is read for which, so serials with a higher one than 9
 * could not be read back.
 */
export function readSerial(text: string) {
  const [, letters, number, which] = /^([A-Z]{2})(\d{6})(\d)$/.exec(text) ?? []
  const kind = (Object.keys(kinds) as Kind[]).find((kind) => kinds[kind] === letters)
  return kind && Number(number) <= siteCount ? { kind, number: Number(number), which: Number(which) } : undefined
}
