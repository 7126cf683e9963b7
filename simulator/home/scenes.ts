/*
 * Keeps the automation scenes of a world and turns the active ones into orders for the simulated
 * battery. A world starts with four recommended sets that are switched off, in a map by id that
 * scenesOf gives. ordersOf picks the applied sets of one site and reduces them to price limits for
 * charging, while runs.ts reads the same map to work out when scenes ran. Triggers and actions are
 * loosely typed, so the compiler does not notice if their field names differ from what these
 * readers expect.
 */
import type { World } from '../types.ts'
import type { Order } from './energy.ts'

export interface Part {
  // oxlint-disable-next-line typescript/no-explicit-any -- each kind has values of its own
  [field: string]: any
}
export interface SceneSet {
  id: number
  siteId: string
  name: string
  sceneList: { triggerList: Part[]; actionList: Part[]; relation?: number; weekRepeat?: number }[]
  /** Days since 1970. */
  since: number
  /** Set if the cloud recommends this scene. It does nothing until the user applies it. */
  sceneCode?: string
  /**
   * Absent counts as applied, since the checks compare with false; recommended sets therefore
   * start with an explicit false.
   */
  applied?: boolean
}

/** The recommended scenes, and the pages on which the app shows them. */
export const recommendedPages: Record<string, string> = {
  DEPT: '/intelligent-scene/delec-price',
  NEG: '/intelligent-scene/nelec-price',
  HA_US: '/intelligent-scene/disaster-warning',
  SAPOP: '/intelligent-scene/stop-power',
}

/**
 * Builds new objects on each call, so that worlds do not change each other's sets. Within one
 * call, inverter and full are shared by several scenes, so changing them in place would affect all
 * of those.
 */
function recommended(): SceneSet[] {
  const home = { siteId: '100001', since: 0, applied: false }
  const inverter = { deviceSn: 'HB0000011', devName: 'Wendra LV 10', category: 2, deviceType: 33, storageFlag: '1' }
  const scene = (
    id: number,
    name: string,
    sceneCode: string,
    trigger: Part,
    actionCode: string,
    actionParam: Part,
  ) => ({
    id,
    name,
    relation: 1,
    weekRepeat: 127,
    triggerList: [{ sceneCode, ...trigger }],
    actionList: [{ actionType: 'DEVICE', stage: 1, actionCode, actionParam, deviceList: [inverter] }],
  })
  // runs.ts treats subcategory 4 as a price below the threshold, and finds no times for 5 and 6.
  const tariff = (subcategory: number, condition: Part) => ({ triggerType: 'TARIFF', subcategory, condition })
  const hours = { priceTriggerType: 2, priceThreshold: 0, currency: 'EUR', maxDuration: 3 }
  const below = {
    priceTriggerType: 1,
    priceThreshold: 0,
    currency: 'EUR',
    periodStart: '',
    periodEnd: '',
    maxDuration: 2,
  }
  const full = { chargerPower: 101, targetSoc: 100 } // above 100 kW: as much as it can
  const warned = (id: number, name: string, code: string, triggerType: string, planTime: number) =>
    scene(id, name, code, { triggerType, planTime }, 'BMS_CHARGE_PCT', full)
  const evening = { ...hours, priceType: 2, periodStart: '15:00', periodEnd: '24:00' }
  const night = { ...hours, priceType: 1, periodStart: '00:00', periodEnd: '08:00' }
  return [
    {
      ...home,
      id: 901,
      name: 'Price tracking',
      sceneCode: 'DEPT',
      sceneList: [
        scene(9011, 'Sell while it pays', 'DEPT', tariff(5, evening), 'BMS_DISCHARGE_PCT', { ...full, targetSoc: 20 }),
        scene(9012, 'Charge while it is cheap', 'DEPT', tariff(6, night), 'BMS_CHARGE_PCT', full),
      ],
    },
    {
      ...home,
      id: 902,
      name: 'Negative-price gains',
      sceneCode: 'NEG',
      sceneList: [
        scene(9021, 'Hold back', 'NEG', tariff(4, { ...below, priceType: 2 }), 'POWER_CTRL_ZERO', { exportControl: 0 }),
        scene(9022, 'Take what is paid for', 'NEG', tariff(4, { ...below, priceType: 1 }), 'BMS_CHARGE_PCT', full),
      ],
    },
    {
      ...home,
      id: 903,
      name: 'Disaster warning',
      sceneCode: 'HA_US',
      sceneList: [warned(9031, 'Ready for storms', 'HA_US', 'DISASTER_WARNING_US', -360)],
    },
    {
      ...home,
      id: 904,
      name: 'Outage warning',
      sceneCode: 'SAPOP',
      sceneList: [warned(9041, 'Ready for outages', 'SAPOP', 'BLACKOUT_WARNING', -720)],
    },
  ]
}

export const scenesOf = (world: World) =>
  world.keep('scenes', () => new Map<number, SceneSet>(recommended().map((set) => [set.id, set])))

/** The orders of scenes that the simulated home carries out: only charging the battery below a price. */
export const ordersOf = (world: World, site: string): Order[] =>
  [...scenesOf(world).values()]
    .filter(({ siteId, applied }) => siteId === site && applied !== false)
    .flatMap(({ sceneList, since }) =>
      sceneList.flatMap(({ triggerList, actionList }) => {
        const charge = actionList.find(({ stage, actionCode }) => stage === 1 && actionCode === 'BMS_CHARGE_PCT')
        // Of the recommended scenes, just 9022 passes this test and the one above once applied:
        // its threshold of 0 and targetSoc of 100 give an order with below 0 and share 1.
        const limits = triggerList.filter(
          ({ subcategory, condition }) => subcategory === 4 && condition.priceType === 1,
        )
        // Each matching trigger becomes an order of its own; without a charging action the scene
        // gives none.
        return limits.flatMap(({ condition: { priceThreshold: below } }) =>
          charge ? [{ since, below, share: charge.actionParam.targetSoc / 100 }] : [],
        )
      }),
    )
