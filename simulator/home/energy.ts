import { drift } from './chance.ts'
import { dayOf, dayOfYear, hourOf, isWeekend, monthOf } from './days.ts'
import { type Habits, type Loads, loads } from './loads.ts'
import type { Prices } from './prices.ts'
import { sunlight } from './weather.ts'

/**
 * The flows of energy in a site: powers in W, or energies in kWh. All values on all pages are calculated from them, so
 * that they fit together for every moment and every period.
 */
export interface Flows {
  solarToHome: number
  solarToBattery: number
  solarToGrid: number
  batteryToHome: number
  gridToHome: number
  gridToBattery: number
  /** Included in what goes to the home. */
  heatPump: number
  /** Included in `heatPump`. */
  hotWater: number
  charger: number
  /** Money: saved by not buying (less the cost of charging the battery), earned by selling, and paid. */
  saved: number
  sold: number
  paid: number
}

export interface Moment {
  hour: number
  flows: Flows // W
  total: Flows // kWh since the site was built
  stored: number // kWh in the battery
}

/** Charges the battery up to a share of its capacity, below a price or at some times, from the day `since` on. */
export interface Order {
  since: number
  below?: number
  at?: { dates: [first: string, last: string]; weekend: boolean; hours: [from: number, to: number] }
  share: number
}

function isTime({ at }: Order, day: number, hour: number) {
  if (!at) return true
  const date = dayOfYear(day)
  const [[first, last], [from, to]] = [at.dates, at.hours]
  return first <= date && date <= last && isWeekend(day) === at.weekend && from <= hour && hour < to
}

export interface Plan {
  seed: number
  since: number // day on which it was built
  roof: number // W at full sun
  inverter: number // W that it can take from the roof and the battery
  habits: Habits
  battery?: { capacity: number; power: number; reserve: number } // kWh, W, kWh
  prices(day: number): Prices
  /** The day (since 1970) from which the smart schedule controls the battery. */
  scheduled?: number
  orders?: Order[]
}

/** Written out field by field to be fast, as it runs for every five minutes since a site was built. */
const combine = (a: Flows, b: Flows, rule: (a: number, b: number) => number): Flows => ({
  solarToHome: rule(a.solarToHome, b.solarToHome),
  solarToBattery: rule(a.solarToBattery, b.solarToBattery),
  solarToGrid: rule(a.solarToGrid, b.solarToGrid),
  batteryToHome: rule(a.batteryToHome, b.batteryToHome),
  gridToHome: rule(a.gridToHome, b.gridToHome),
  gridToBattery: rule(a.gridToBattery, b.gridToBattery),
  heatPump: rule(a.heatPump, b.heatPump),
  hotWater: rule(a.hotWater, b.hotWater),
  charger: rule(a.charger, b.charger),
  saved: rule(a.saved, b.saved),
  sold: rule(a.sold, b.sold),
  paid: rule(a.paid, b.paid),
})

const plus = (a: Flows, b: Flows) => combine(a, b, (a, b) => a + b)
export const minus = (a: Flows, b: Flows) => combine(a, b, (a, b) => a - b)

/** The energy in kWh while the powers change evenly from one value to the other. */
const energy = (from: Flows, to: Flows, hours: number) => combine(from, to, (from, to) => ((from + to) / 2000) * hours)

/** The flows as pages show them: by source and consumer. */
export function sides(flows: Flows) {
  const solar = flows.solarToHome + flows.solarToBattery + flows.solarToGrid
  const charge = flows.solarToBattery + flows.gridToBattery
  const bought = flows.gridToHome + flows.gridToBattery
  const output = flows.solarToHome + flows.solarToGrid + flows.batteryToHome
  return {
    solar,
    home: flows.solarToHome + flows.batteryToHome + flows.gridToHome,
    charge,
    discharge: flows.batteryToHome,
    battery: charge - flows.batteryToHome, // charging is positive
    bought,
    sold: flows.solarToGrid,
    grid: flows.solarToGrid - bought, // feeding in is positive
    output,
    inverter: output - flows.gridToBattery, // negative when it charges the battery from the grid
  }
}

const { min, max } = Math
const steps = 288
const hours = 24 / steps
const keptWhenCharging = 0.94

export function createSite(plan: Plan) {
  const { seed, battery, scheduled = Infinity, orders = [] } = plan

  // The sun, the consumption and the prices of a day.
  function conditions(day: number) {
    const sun = sunlight(seed, day)
    const use = loads(plan.habits, seed, day)
    const solar = (hour: number) => min(plan.inverter, plan.roof * sun(hour))
    const prices = plan.prices(day)
    const winter = [0, 1, 10, 11].includes(monthOf(day))
    const planned = battery && day + 1 > scheduled ? schedule(prices, solar, use) : undefined
    const usual = (hour: number) => (battery && winter && hour >= 1 && hour < 5 ? battery.capacity * 0.6 : 0)
    const ordered = (hour: number) =>
      orders
        .filter(({ since, below = Infinity }) => day + hour / 24 >= since && prices(hour).buying < below)
        .filter((order) => isTime(order, day, hour))
        .map(({ share }) => share * (battery?.capacity ?? 0))
    const filled = (hour: number) =>
      max((planned && day + hour / 24 >= scheduled ? planned : usual)(hour), ...ordered(hour))
    return (hour: number, stored: number) => share(stored, solar(hour), use(hour), prices(hour), filled(hour))
  }

  /** Charges the battery in the cheapest hours, but leaves room for the solar energy of the day. */
  function schedule(prices: Prices, solar: (hour: number) => number, use: (hour: number) => Loads) {
    const day = Array.from({ length: 24 }, (_, hour) => hour)
    const costs = day.map((hour) => prices(hour).buying).sort((a, b) => a - b)
    const worthwhile = costs[3]! < costs[23]! * keptWhenCharging
    const left = day.reduce((sum, hour) => sum + max(0, solar(hour) - use(hour).house - use(hour).heatPump) / 1000, 0)
    const filled = max(battery!.reserve, battery!.capacity - left)
    return (hour: number) => (worthwhile && prices(hour).buying <= costs[3]! ? filled : 0)
  }

  /** The flows at a moment. The battery is charged from the grid up to `filled` kWh, and only discharged above that. */
  function share(stored: number, solar: number, use: Loads, price: ReturnType<Prices>, filled: number): Flows {
    const { heatPump, hotWater, charger } = use
    const home = use.house + heatPump + charger
    const solarToHome = min(solar, home)
    let [solarToBattery, batteryToHome, gridToBattery] = [0, 0, 0]
    if (battery) {
      // Slower when the battery is nearly full or empty, as with real ones.
      const takes = min(battery.power, max(0, battery.capacity - stored) * 4000)
      const gives = min(battery.power, max(0, stored - max(battery.reserve, filled)) * 4000)
      solarToBattery = min(solar - solarToHome, takes)
      gridToBattery = min(battery.power / 2, max(0, filled - stored) * 4000)
      batteryToHome = min(home - solarToHome, gives, plan.inverter - solarToHome)
    }
    const solarToGrid = solar - solarToHome - solarToBattery
    const gridToHome = home - solarToHome - batteryToHome
    return {
      solarToHome,
      solarToBattery,
      solarToGrid,
      batteryToHome,
      gridToHome,
      gridToBattery,
      heatPump,
      hotWater,
      charger,
      saved: (solarToHome + batteryToHome - gridToBattery) * price.buying,
      sold: solarToGrid * price.selling,
      paid: (gridToHome + gridToBattery) * price.buying,
    }
  }

  const charging = (flows: Flows) =>
    (keptWhenCharging * (flows.solarToBattery + flows.gridToBattery) - flows.batteryToHome) / 1000

  function next(flowsAt: ReturnType<typeof conditions>, hour: number, last: Moment): Moment {
    const flows = flowsAt(hour, last.stored + charging(last.flows) * hours)
    return {
      hour,
      flows,
      total: plus(last.total, energy(last.flows, flows, hours)),
      stored: last.stored + ((charging(last.flows) + charging(flows)) / 2) * hours,
    }
  }

  const stored = battery ? battery.capacity / 2 : 0
  const first = conditions(plan.since)(0, stored)
  const mornings: Moment[] = [{ hour: 0, flows: first, total: minus(first, first), stored }]

  // Calculates a day in steps of five minutes.
  function follow(day: number, moment: Moment) {
    const flowsAt = conditions(day)
    const moments = [moment]
    for (let step = 1; step <= steps; step++) moments.push((moment = next(flowsAt, step * hours, moment)))
    return moments
  }

  function morning(day: number) {
    while (mornings.length <= day - plan.since)
      mornings.push({ ...follow(plan.since + mornings.length - 1, mornings.at(-1)!).at(-1)!, hour: 0 })
    return mornings[max(0, day - plan.since)]!
  }

  const day = (day: number) => (day < plan.since ? [mornings[0]!] : follow(day, morning(day)))

  function between(moments: Moment[], day: number, hour: number): Moment {
    const step = min(moments.length - 1, Math.floor(hour / hours))
    const [a, b] = [moments[step]!, moments[step + 1]]
    if (!b) return a
    const part = hour / hours - step
    const flows = combine(a.flows, b.flows, (a, b) => a + (b - a) * part)
    return {
      hour,
      flows: restless(flows, a.flows, b.flows, swing(seed + day * steps + step, part)),
      total: plus(a.total, energy(a.flows, flows, hours * part)),
      stored: a.stored + (b.stored - a.stored) * part,
    }
  }

  return {
    plan,
    day,
    at(time: Date) {
      const moment = between(day(dayOf(time)), dayOf(time), hourOf(time))
      return { ...moment, today: minus(moment.total, morning(dayOf(time)).total) }
    },
    /** Points of a day between two hours, every so many seconds. */
    closely(date: number, from: number, to: number, seconds: number) {
      const moments = day(date)
      const count = Math.floor(((to - from) * 3600) / seconds + 1e-6)
      return Array.from({ length: count + 1 }, (_, n) => between(moments, date, from + (n * seconds) / 3600))
    },
    /** The total energies since the site was built, at the beginning of a day. */
    countedAt: (day: number) => morning(day).total,
  }
}
export type Site = ReturnType<typeof createSite>

/** A variation from -1 to 1 for steps of ten seconds. Over five minutes its sum is 0. */
function swing(seed: number, part: number) {
  const slot = Math.floor(part * 30 + 1e-6)
  const value = 2 * drift(seed, min(slot, 29 - slot) / 2.5) - 1
  return slot < 15 ? value : -value
}

/** Adds small variations to the consumption between two moments, and to its main source. */
function restless(flows: Flows, a: Flows, b: Flows, share: number): Flows {
  const steady = (name: keyof Flows) => min(a[name], b[name])
  const largest = (...names: (keyof Flows)[]) =>
    names.reduce((best, name) => (steady(name) > steady(best) ? name : best))
  const source = largest('batteryToHome', 'gridToHome', 'solarToHome')
  const rest = largest('solarToBattery', 'solarToGrid')
  const room = source === 'solarToHome' ? min(steady(source), steady(rest)) : steady(source)
  const watts = min(150, room * 0.15) * share
  const moved = { ...flows, [source]: flows[source] + watts }
  if (source === 'solarToHome') moved[rest] -= watts
  return moved
}
