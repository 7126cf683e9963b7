/*
 * Works out the power in W that a site's house, heat pump and car charger take at any hour of a
 * day. The runs of the car and the chores are drawn once per day, and the function returned adds
 * them to curves that depend on the hour. Each purpose adds its own offset to the seed, so that
 * their variations don't move together.
 */
import { chance, drift } from './chance.ts'
import { weekday } from './days.ts'
import { temperature } from './weather.ts'

export interface Loads {
  house: number
  heatPump: number
  /** The part of it for hot water. */
  hotWater: number
  charger: number
}

interface Run {
  from: number // hour
  to: number
  watts: number
}

/**
 * The start belongs to a run and the end doesn't; runs that overlap add up.
 */
const runs = (list: Run[], hour: number) =>
  list.reduce((sum, { from, to, watts }) => sum + (hour >= from && hour < to ? watts : 0), 0)

/** A car is charged on two evenings of the week, and at noon on one day of the weekend. */
export function charges(seed: number, day: number, watts: number): Run[] {
  // Shifts the start and stretches the run: 0.5 gives 18.5 to 20.5 in the evening.
  const luck = chance(seed + 10, day)
  const evening = [2, 4].includes(weekday(day))
  // Adding 3 makes the week number change on Mondays, as day 0 was a Thursday. Saturday and Sunday
  // thus share one draw, and exactly one of them is chosen.
  const noon = weekday(day) === (chance(seed + 11, Math.floor((day + 3) / 7)) < 0.5 ? 6 : 0)
  if (evening) return [{ from: 18 + luck, to: 19.5 + luck * 2, watts }]
  return noon ? [{ from: 11, to: 12.5 + luck * 2, watts: watts * 0.6 }] : []
}

function chores(seed: number, day: number): Run[] {
  const at = (n: number, from: number, hours: number, watts: number, odds = 1): Run[] => {
    // One draw decides both whether the chore happens and how late it starts, so with odds of 0.3
    // the delay stays below 0.3 hours.
    const luck = chance(seed + 20 + n, day)
    return luck < odds ? [{ from: from + luck, to: from + luck + hours, watts }] : []
  }
  return [
    ...at(0, 6.5, 0.25, 1900),
    ...at(1, 12, 0.5, 1500, weekday(day) % 6 ? 0.3 : 0.9),
    ...at(2, 18, 0.6, 2300),
    ...at(3, 20, 1.2, 1100, 0.7),
    ...at(4, 9.5, 1.5, 900, 0.4),
  ]
}

/** While the sun shines. */
const hotWater = (hour: number, watts: number) => (hour >= 13 && hour < 13.75 ? watts : 0)

function heating(seed: number, day: number, hour: number, watts: number) {
  // At 5 °C this is 10 / 25 = 0.4, and 0.24 at night. Below 0.15 the pump is off, which by day
  // means above 11.25 °C.
  const cold = Math.max(0, 15 - temperature(seed, day, hour)) / 25
  const asked = cold * (hour > 5 && hour < 22 ? 1 : 0.6)
  return watts * (asked < 0.15 ? 0 : Math.min(1, asked) * (0.9 + 0.2 * drift(seed + 30, day * 48 + hour * 2)))
}

export interface Habits {
  kind: 'family' | 'works'
  watts: number // what it takes on average
  heatPump?: number // what these take at most
  charger?: number
}

export function loads(habits: Habits, seed: number, day: number) {
  const cars = habits.charger ? charges(seed, day, habits.charger) : []
  const work = habits.kind === 'family' && habits.watts ? chores(seed, day) : []
  const house = (hour: number) => {
    const flicker = drift(seed + 40, day * 96 + hour * 4)
    if (habits.kind === 'works') {
      // Rises from 0 to 1 between 5:30 and 6:30 and falls again between 17:30 and 18:30. At
      // weekends it is 0, which leaves a quarter of the usual power.
      const open = weekday(day) % 6 ? Math.min(1, Math.max(0, Math.min(hour - 5.5, 18.5 - hour))) : 0
      return habits.watts * (0.25 + open * (1.3 + 0.5 * flicker))
    }
    const awake = Math.exp(-(((hour - 7.5) / 1.5) ** 2)) + 1.8 * Math.exp(-(((hour - 19.5) / 2.2) ** 2))
    return habits.watts * (0.4 + 0.3 * flicker + 0.6 * awake) + runs(work, hour)
  }
  return (hour: number): Loads => {
    const { heatPump = 0 } = habits
    // Hot water takes the pump's full power and replaces heating for that time, so it must not be
    // added to `heatPump` again.
    const water = hotWater(hour, heatPump)
    return {
      house: house(hour),
      heatPump: water || (heatPump && heating(seed, day, hour, heatPump)),
      hotWater: water,
      charger: runs(cars, hour),
    }
  }
}
