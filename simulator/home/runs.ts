import type { World } from '../types.ts'
import type { Asked } from './asked.ts'
import { chance } from './chance.ts'
import { dayOf, readClock } from './days.ts'
import { slotsOn, type Tariff } from './prices.ts'
import { type Part, scenesOf } from './scenes.ts'
import { siteId } from './sites.ts'

/** When the log of a site was cleared. */
export const clearedOf = (world: World) => world.keep('scene log', () => new Map<number, number>())

const timeOf = (day: number, time: string) => {
  const [hour, minute] = time.split(':').map(Number)
  const date = new Date(day * 86_400_000)
  return new Date(date.getUTCFullYear(), date.getUTCMonth(), date.getUTCDate(), hour, minute).getTime()
}

/** The runs of an old scene that was deleted since. Some of them have failed. */
function olderRuns(today: number) {
  return Array.from({ length: 28 }, (_, n) => {
    const status = [3, 4, 5][Math.floor(chance(91, n) * 12)] ?? 2
    const reason = { name: 'Wendra LV 10', cmdStatus: `${status}`, reasonCode: status === 4 ? 'VPP' : '' }
    const executeTime = timeOf(today - 1 - Math.floor(n / 2), n % 2 ? '01:05' : '17:00')
    return { sceneName: n % 2 ? 'Cheap night power' : 'Evening', status, executeTime, reasonList: [reason] }
  })
}

/** When a condition is met anew on a day, and whether it is met at a time. Only timers and limits of prices ever are. */
function watch({ subcategory, condition }: Part, day: number, tariff: Tariff) {
  if (subcategory === 14)
    return { times: [condition.reserveTime], isMet: (time: string) => time === condition.reserveTime }
  if (subcategory !== 3 && subcategory !== 4) return { times: [], isMet: () => false }
  const sign = subcategory === 3 ? 1 : -1
  const met = slotsOn(day, tariff, Number(condition.priceType) === 1 ? 'buying' : 'selling').filter(
    ({ value }) => (value - condition.priceThreshold) * sign > 0,
  )
  return {
    times: met
      .filter(({ startTime }) => !met.some(({ endTime }) => endTime === startTime))
      .map((slot) => slot.startTime),
    isMet: (time: string) => met.some(({ startTime, endTime }) => startTime <= time && time < endTime),
  }
}

/** The runs of the user's scenes: one of their conditions is enough, or all must be met. */
function ownRuns(world: World, { place, tariff }: Asked, today: number) {
  const sets = [...scenesOf(world).values()].filter((set) => set.siteId === siteId(place) && set.applied !== false)
  return sets.flatMap(({ name, sceneList, since }) =>
    sceneList.flatMap(({ triggerList, relation, weekRepeat = 127 }) => {
      const first = Math.max(Math.floor(since), today - 30)
      const days = Array.from({ length: today - first + 1 }, (_, n) => first + n)
      return days
        .filter((day) => weekRepeat & (1 << new Date(day * 86_400_000).getUTCDay()))
        .flatMap((day) => {
          const conditions = triggerList.map((trigger) => watch(trigger, day, tariff))
          const times = [...new Set(conditions.flatMap((one) => one.times))]
          return times
            .filter((time) => day + readClock(time) / 24 >= since)
            .filter((time) => relation !== 1 || conditions.every(({ isMet }) => isMet(time)))
            .map((time) => timeOf(day, time))
        })
        .map((executeTime) => ({ sceneName: name, status: 2, executeTime, reasonList: [] }))
    }),
  )
}

/** The runs of all scenes of a site, the latest first. */
export function runsOf(world: World, asked: Asked) {
  const today = dayOf(world.now())
  const cleared = clearedOf(world).get(asked.place.number) ?? 0
  return [...(asked.place.number === 1 ? olderRuns(today) : []), ...ownRuns(world, asked, today)]
    .filter(({ executeTime }) => executeTime > cleared && executeTime <= world.now().getTime())
    .sort((one, other) => other.executeTime - one.executeTime)
}
