import { type Asked, changes } from './asked.ts'
import { clockText, dayOf } from './days.ts'
import { energyOf } from './sites.ts'
import type { World } from '../types.ts'

/** What the smart schedule has earned: the difference to the same home without it. */
export function earnedBySchedule({ place, energy, tariff, now }: Asked) {
  const earned = [energy, energyOf(place, tariff)].map((site) => site.at(now).total)
  const [planned, alone] = earned.map(({ saved, sold }) => saved + sold)
  return planned! - alone!
}

export const scheduledSince = (world: World, { place }: Asked) => changes(world).scheduled[place.number]

/** The plan of the day: charging while the battery is charged from the grid, self-use at all other times. */
export function strategyOf({ energy, now }: Asked) {
  const moments = energy.day(dayOf(now))
  const modes = Array.from({ length: 24 }, (_, hour) => {
    const within = moments.filter((moment) => Math.floor(moment.hour) === hour)
    return within.some(({ flows }) => flows.gridToBattery > 100) ? 4 : 2
  })
  const starts = [...modes.keys()].filter((hour) => modes[hour] !== modes[hour - 1])
  return starts.map((hour, index) => ({
    time: clockText(hour),
    mode: modes[hour]!,
    timeFrame: `${clockText(hour)} – ${clockText(starts[index + 1] ?? 24)}`,
    ...(!index && { current_time: now.toTimeString().slice(0, 5) }),
  }))
}
