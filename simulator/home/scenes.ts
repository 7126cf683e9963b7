import type { World } from '../types.ts'
import type { Order } from './energy.ts'

interface Part {
  // oxlint-disable-next-line typescript/no-explicit-any -- each kind has values of its own
  [field: string]: any
}
export interface SceneSet {
  id: number
  siteId: string
  name: string
  sceneList: { triggerList: Part[]; actionList: Part[] }[]
  /** Days since 1970. */
  since: number
}

export const scenesOf = (world: World) => world.keep('scenes', () => new Map<number, SceneSet>())

/** Of all that scenes can do, the home obeys one thing: to charge the battery while the price is below a limit. */
export const ordersOf = (world: World, site: string): Order[] =>
  [...scenesOf(world).values()]
    .filter(({ siteId }) => siteId === site)
    .flatMap(({ sceneList, since }) =>
      sceneList.flatMap(({ triggerList, actionList }) => {
        const charge = actionList.find(({ stage, actionCode }) => stage === 1 && actionCode === 'BMS_CHARGE_PCT')
        const limits = triggerList.filter(
          ({ subcategory, condition }) => subcategory === 4 && condition.priceType === 1,
        )
        return limits.flatMap(({ condition: { priceThreshold: below } }) =>
          charge ? [{ since, below, share: charge.actionParam.targetSoc / 100 }] : [],
        )
      }),
    )
