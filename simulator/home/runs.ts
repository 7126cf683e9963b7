import type { World } from '../types.ts'
import type { Asked } from './asked.ts'
import { chance } from './chance.ts'
import { dayOf } from './days.ts'
import { slotsOn } from './prices.ts'
import { scenesOf } from './scenes.ts'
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

/** The runs of scenes with a price condition: each time the price falls below it. */
function ownRuns(world: World, { place, tariff }: Asked, today: number) {
  const sets = [...scenesOf(world).values()].filter((set) => set.siteId === siteId(place) && set.applied !== false)
  return sets.flatMap(({ name, sceneList, since }) =>
    sceneList.flatMap(({ triggerList }) => {
      const limit = triggerList.find(({ subcategory }) => subcategory === 4)?.condition
      if (!limit) return []
      const first = Math.max(Math.floor(since), today - 30)
      const days = Array.from({ length: today - first + 1 }, (_, n) => first + n)
      return days.flatMap((day) => {
        const slots = slotsOn(day, tariff, Number(limit.priceType) === 1 ? 'buying' : 'selling')
        const isLow = (slot?: { value: number }) => slot !== undefined && slot.value < limit.priceThreshold
        return slots
          .filter((slot, n) => isLow(slot) && !isLow(slots[n - 1]))
          .map(({ startTime }) => timeOf(day, startTime))
          .map((executeTime) => ({ sceneName: name, status: 2, executeTime, reasonList: [] }))
      })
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
