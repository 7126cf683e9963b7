/*
 * Invents the alarms of a site and turns them into records for the lists. Nothing is stored about
 * them but a cache: chance() gives the same number for the same site, trouble and day, so drawing
 * again finds the same random alarms. alarmsOf() draws up to the end of today and hides what has
 * not begun yet, and alarmRecord() then decides by the time and by a possible elimination whether
 * an alarm is still open. Times are hours since 1970 by the local calendar, as in days.ts.
 */
import { chance } from './chance.ts'
import { dayOf, exactDay, monthOf, timeText } from './days.ts'
import { type Kind, type Place, serial, siteId } from './sites.ts'

interface Trouble {
  code: string
  message: string
  level: 1 | 2 | 3
  device: Kind
  /** The probability of this alarm on a day, or on a day in its season. */
  odds: number
  /**
   * Without this, the trouble can come all year round.
   */
  season?: 'summer' | 'winter'
  /** How long it lasts at most. Without this, it lasts until somebody eliminates it. */
  hours?: number
  cause: string
  suggestion: string
}

/**
 * The position in this list is part of the seed in draw(). A new trouble belongs at the end, as
 * one in between would change the random alarms of all that follow it.
 */
const troubles: Trouble[] = [
  {
    code: 'IE102',
    message: 'Grid voltage too high',
    level: 2,
    device: 'inverter',
    odds: 0.05,
    season: 'summer',
    hours: 1.5,
    cause: 'The voltage of the public grid rose above what the grid standard allows.',
    suggestion:
      'Nothing needs to be done if this is rare.\nIf it comes back on every sunny day, tell the grid operator.',
  },
  {
    code: 'IE101',
    message: 'Grid lost',
    level: 2,
    device: 'inverter',
    odds: 0.008,
    hours: 0.6,
    cause: 'The public grid failed, or the breaker between inverter and grid is off.',
    suggestion: 'Check the breaker.\nThe inverter starts by itself when the grid is back.',
  },
  {
    code: 'BE021',
    message: 'Battery too cold to charge',
    level: 3,
    device: 'battery',
    odds: 0.02,
    season: 'winter',
    hours: 4,
    cause: 'The cells are colder than 0 °C.',
    suggestion: 'Wait until it is warmer. A heated room keeps the battery ready in winter.',
  },
  {
    code: 'IE213',
    message: 'Fan blocked',
    level: 1,
    device: 'inverter',
    odds: 0.0006,
    cause: 'A fan of the inverter turns too slowly or not at all.',
    suggestion:
      'Switch the inverter off, and remove dust and leaves from the fan.\nIf the fan does not turn then, replace it.',
  },
  {
    code: 'ME007',
    message: 'Meter does not answer',
    level: 1,
    device: 'meter',
    odds: 0.0004,
    cause: 'The inverter hears nothing from the meter.',
    suggestion: 'Check the cable between meter and inverter, and the address of the meter in the settings.',
  },
  {
    code: 'WE003',
    message: 'Weak Wi-Fi signal',
    level: 3,
    device: 'dongle',
    odds: 0.0008,
    cause: 'The dongle is far from the router, or a wall is in the way.',
    suggestion: 'Move the router closer, or set up a repeater.',
  },
]

/** Open alarms that our own sites always have. */
const waiting = [
  { number: 1, code: 'WE003', days: 2 },
  { number: 3, code: 'IE213', days: 4 },
  { number: 0, code: 'ME007', days: 1 },
]

const remembered = 30 // days

export interface Alarm {
  /**
   * Made of site, day and code, so it is the same after each drawing, and an elimination stored
   * under it is found again.
   */
  id: string
  trouble: Trouble
  place: Place
  began: number // hours since 1970
  ended: number
}

/** The alarms of each site, kept for a day, as an installer asks for those of 10,000 sites at once. */
const drawn = new Map<number, { today: number; alarms: Alarm[] }>()

/**
 * The cache holds one day for each site and is drawn anew when the day changes. It includes alarms
 * of later today, so the filter has to run on every call.
 */
export function alarmsOf(place: Place, now: Date): Alarm[] {
  const today = dayOf(now)
  const time = 24 * exactDay(now)
  const known = drawn.get(place.number)
  const alarms = known?.today === today ? known.alarms : draw(place, today)
  drawn.set(place.number, { today, alarms })
  return alarms.filter(({ began }) => began <= time)
}

function draw(place: Place, today: number): Alarm[] {
  const found: Alarm[] = []
  const add = (trouble: Trouble, day: number, luck: number) => {
    if (trouble.device === 'battery' && !place.plan.battery) return
    // Luck from 0 to 1 becomes a time from 8:00 to 17:00. The 0.3 of the waiting alarms is 10:42.
    const began = day * 24 + 8 + luck * 9
    // A passing alarm lasts at least 0.05 hours, which is 3 minutes. Without `hours` the end is
    // Infinity, so it stays open.
    const ended = began + (trouble.hours ? 0.05 + trouble.hours * chance(place.number, day) : Infinity)
    found.push({ id: `${place.number}-${day}-${trouble.code}`, trouble, place, began, ended })
  }
  for (const { number, code, days } of waiting)
    if (number === place.number)
      add(
        troubles.find((trouble) => trouble.code === code)!,
        today - days,
        0.3,
      )
  troubles.forEach((trouble, n) => {
    // No alarm is older than the site itself.
    for (let day = Math.max(today - remembered, place.built); day <= today; day++) {
      const luck = chance(place.number * 100 + 60 + n, day)
      // Months count from 0, so summer is April to September.
      const season = monthOf(day) >= 3 && monthOf(day) < 9 ? 'summer' : 'winter'
      // Luck below the odds is spread over 0 to 1 again, to give the time of day. With odds of
      // 0.05, luck of 0.01 becomes 0.2, and the alarm begins at 9:48.
      if (luck < trouble.odds && (trouble.season ?? season) === season) add(trouble, day, luck / trouble.odds)
    }
  })
  return found
}

const text = (hours: number) => timeText(Math.floor(hours / 24), hours % 24)

/** Codes of the device kinds, as the dictionary DEVICE_CATEGORY names them. */
export const categories: Partial<Record<Kind, [code: number, name: string]>> = {
  inverter: [1, 'Inverter'],
  charger: [2, 'EV charger'],
  hub: [3, 'Energy hub'],
  adapterBox: [4, 'Adapter box'],
  dongle: [5, 'Dongle'],
  battery: [7, 'Battery'],
  meter: [8, 'Meter'],
  heatPump: [9, 'Heat pump'],
}

/** An alarm for the lists. If somebody has eliminated it, it ended at that time. */
export function alarmRecord({ id, trouble, place, began, ended }: Alarm, now: Date, eliminated?: Date) {
  // An elimination counts even if the alarm had ended by itself before.
  const over = eliminated ? 24 * exactDay(eliminated) : ended
  // An endless alarm is either going or eliminated, so text() below never gets Infinity.
  const going = !eliminated && over > 24 * exactDay(now)
  return {
    id,
    errorMessage: trouble.message,
    errorLevel: trouble.level,
    errorCode: trouble.code,
    siteId: siteId(place),
    siteName: place.name,
    category: categories[trouble.device]![0],
    deviceType: trouble.device === 'inverter' ? 33 : 1,
    deviceSn: trouble.device === 'dongle' ? '' : serial(trouble.device, place),
    wsn: serial('dongle', place),
    reportTime: text(began),
    recoveryTime: going ? '' : text(over),
    alarmStatus: going ? 1 : 0,
  }
}
