import type { TimeOfDay, World } from '../types.ts'
import { dayOf } from './days.ts'
import { type Moment, sides } from './energy.ts'
import { energyOf, ownSites } from './sites.ts'

const [home] = ownSites

/**
 * Sets the clock of a world to another time of the same day. If the phone is first opened when it is dark, it becomes
 * morning, as pages show little without solar power.
 */
export function setClock(world: World, time?: TimeOfDay) {
  const now = new Date()
  const { solar } = sides(energyOf(home!).at(now).flows)
  world.time = time ?? (solar < home!.plan.roof / 20 ? 'morning' : 'asItIs')
  const hour = { asItIs: undefined, morning: brightMorning(now), noon: 12.5, evening: 19, night: 23 }[world.time]
  world.shift = hour === undefined ? 0 : new Date(now).setHours(0, hour * 60, 0, 0) - now.getTime()
}

/** The hour in the morning at which the battery charges fastest. */
function brightMorning(now: Date) {
  const fills = ({ flows }: Moment) => sides(flows).battery
  const morning = energyOf(home!)
    .day(dayOf(now))
    .filter(({ hour }) => hour >= 9 && hour <= 11.5)
  return morning.reduce((best, moment) => (fills(moment) > fills(best) ? moment : best)).hour
}
