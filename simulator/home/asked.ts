import type { Account } from '../accounts.ts'
import { refuse } from '../answer.ts'
import { deviceOf } from '../devices/all.ts'
import type { Call, World } from '../types.ts'
import { alarmRecord, alarmsOf } from './alarms.ts'
import { createSite } from './energy.ts'
import { pricesOn, tariffOf, usualTariff } from './prices.ts'
import { ordersOf } from './scenes.ts'
import {
  energyOf,
  models,
  numberOf,
  ownSites,
  type Place,
  placeOf,
  readSerial,
  serial,
  siteCount,
  siteId,
} from './sites.ts'
import { touOrders } from './tou.ts'

/** Changes to the sites in this world. */
export interface Changes {
  names: Record<string, string>
  removed: Set<string>
  /** Eliminated alarms, and when that was. */
  eliminated: Map<string, Date>
  /** Which inverter of a site is in use: the first, or the spare one that has replaced it. */
  running: Record<number, number>
  /** The day (since 1970) on which the smart schedule of a site was switched on. */
  scheduled: Record<number, number | undefined>
}
export const changes = (world: World) =>
  world.keep('home', (): Changes => ({
    names: {},
    removed: new Set(),
    eliminated: new Map(),
    running: {},
    scheduled: {},
  }))

const devices = ['sn', 'deviceSn', 'inverterSn', 'fromDeviceSn', 'bmuSn', 'packSn', 'wifiSn', 'wsn', 'registerNo']
const idFields = [...devices, 'siteId', 'stationId']

/** The site that a call is about, found by any of its numbers in the call, with its present state. */
export function askedAbout({ world, query, body }: Call, standard: Place = ownSites[0]!) {
  const named = { ...query, ...body }
  const about = idFields.map((name) => String(named[name] ?? '')).filter((text) => text && text !== 'null')
  const id = about.map(readSerial).find(Boolean)
  const guest = id ? undefined : about.map(deviceOf).find(Boolean)
  const site = guest?.siteId ?? about.find((text) => /^\d{6}$/.test(text))
  if (about.length && !id && !site) refuse('This device is not known.')
  const number = id?.number ?? (site ? numberOf(site) : standard.number)
  if (number < 0 || number > siteCount) refuse('This site is not known.')
  const state = stateOf(world, placeOf(number), id && ['inverter', 'dongle'].includes(id.kind) ? id.which : undefined)
  if (!guest) return state
  // A device from the phone's list replaces the inverter of its site.
  const { name, type, sn, wsn } = guest
  return { ...state, model: { ...state.model, name: name.split(',')[0]!, type }, inverter: sn, dongle: wsn }
}
export type Asked = ReturnType<typeof askedAbout>

export function stateOf(world: World, place: Place, inverter?: number) {
  const { names, running, scheduled } = changes(world)
  const tariff = tariffOf(world, place.number)
  const runs = running[place.number] ?? 1
  const which = inverter ?? runs
  const reached = !place.silent && !world.switches.deviceOffline
  const orders = [...ordersOf(world, siteId(place)), ...touOrders(world, siteId(place))]
  return {
    place,
    model: models[place.model],
    energy: which === runs ? energyOf(place, tariff, scheduled[place.number], orders) : idle,
    tariff,
    which,
    online: reached && which === runs,
    now: lastHeard(world, place),
    inverter: serial('inverter', place, which),
    dongle: serial('dongle', place, which),
    nameOf: (sn: string, otherwise: string) => names[sn] ?? otherwise,
  }
}

/** The energy of a spare inverter: none. */
const idle = createSite({
  seed: 0,
  since: Math.floor(Date.now() / 86_400_000),
  roof: 0,
  inverter: 0,
  habits: { kind: 'family', watts: 0 },
  prices: (day) => pricesOn(day, usualTariff),
})

/** The time of a site's last report: now, unless it is offline. */
function lastHeard(world: World, { silent = 0 }: Place) {
  const last = world.keep('last heard', () => ({ at: world.now() }))
  if (!world.switches.deviceOffline || last.at > world.now()) last.at = world.now()
  return new Date(last.at.getTime() - silent * 86_400_000)
}

export const sitesOf = ({ userType }: Account) =>
  userType === 5 ? ownSites : Array.from({ length: siteCount }, (_, n) => placeOf(n + 1))

export const alarmsAt = (world: World, place: Place) =>
  alarmsOf(place, lastHeard(world, place)).map((alarm) =>
    alarmRecord(alarm, world.now(), changes(world).eliminated.get(alarm.id)),
  )

/** 0: offline, 1: no alarm, 2: a failure, 3: a warning. */
export function statusOf(world: World, place: Place) {
  if (place.silent || world.switches.deviceOffline) return 0
  const levels = alarmsAt(world, place)
    .filter(({ alarmStatus }) => alarmStatus)
    .map(({ errorLevel }) => errorLevel)
  return levels.includes(1) ? 2 : levels.includes(2) ? 3 : 1
}
