/*
 * Keeps the timed battery strategies of a world and simulates sending them to an inverter. turn
 * records a start or stop for a serial number, and touStatus later settles whether it arrived.
 * Once a strategy is running, touOrders turns its grid-charging periods into orders for the energy
 * model. modeNow reads the present mode straight from the periods, whether or not the strategy
 * runs. The list and the turns live together in what strategiesIn keeps.
 */
import type { World } from '../types.ts'
import { dayOf, dayOfYear, exactDay, isWeekend, readClock } from './days.ts'
import type { Order } from './energy.ts'
import { numberOf, placeOf, serial } from './sites.ts'

export interface Period {
  startTime: string
  endTime: string
  runStatus: number
  chargeGridAble?: number
  chargeSoc?: number
  [field: string]: unknown
}
interface Stretch {
  startDate: string
  endDate: string
  loopType: number
  timePeriods: Period[]
  weekendTimePeriods?: Period[]
}
export interface Strategy {
  touStrategyId: string
  siteId: string
  touName?: string
  touDatePeriods: Stretch[]
  deviceSnSet: string[]
  [field: string]: unknown
}

const period = (startTime: string, endTime: string, runStatus: number, fields: object): Period => ({
  startTime,
  endTime,
  runStatus,
  ...fields,
})
/**
 * Both of the first strategies use this same array, in each world, so it must be replaced and not
 * altered in place.
 */
export const cheapNights: Stretch[] = [
  {
    startDate: '01/01',
    endDate: '12/31',
    loopType: 2,
    timePeriods: [
      period('00:00', '05:00', 161, { chargeGridAble: 161, chargeSoc: 90, chargePower: 3000 }),
      period('05:00', '17:00', 160, { minSoc: 20 }),
      period('17:00', '21:00', 162, { disChargePower: 40, disChargePowerUnit: 1, disChargeSoc: 30 }),
      period('21:00', '23:59', 160, { minSoc: 10 }),
    ],
  },
]

interface Turn {
  on: boolean
  /** When it was sent, in ms, and as a day since 1970 by the home's clock. */
  at: number
  since: number
  /** Whether the inverter has received it. Undefined while it is being sent. */
  reached?: boolean
}
const travels = 3000 // ms

export const strategiesIn = (world: World) =>
  world.keep('touStrategies', () => ({
    last: 2,
    list: [
      {
        touStrategyId: '1',
        siteId: '100001',
        touName: 'Cheap nights',
        touPeriodType: 2,
        minSoc: 10,
        defaultRunMode: 160,
        deviceSnSet: [serial('inverter', placeOf(1))],
        touDatePeriods: cheapNights,
      },
      {
        touStrategyId: '2',
        siteId: '100003',
        touName: 'As at home',
        touPeriodType: 4,
        touTemplateId: '1',
        minSoc: 10,
        defaultRunMode: 160,
        deviceSnSet: [] as string[],
        touDatePeriods: cheapNights,
      },
    ] as Strategy[],
    turns: new Map<string, Turn>(),
  }))

/**
 * Replaces any earlier turn of the device, so the transfer starts over. Date.now() times the
 * transfer in real time, whereas since follows the world's clock.
 */
export function turn(world: World, sn: string, on: boolean) {
  strategiesIn(world).turns.set(sn, { on, at: Date.now(), since: exactDay(world.now()) })
}

/** 0: running, 1: stopped, 2 and 3: being stopped or started, 4 and 5: that has failed. */
export function touStatus(world: World, sn: string) {
  const turn = strategiesIn(world).turns.get(sn)
  if (!turn) return 1
  const { deviceOffline, deviceSilent } = world.switches
  // Settled by the first question after more than three seconds, with the switches as they are
  // then. Later changes of the switches don't affect the stored result.
  if (turn.reached === undefined && Date.now() - turn.at > travels) turn.reached = !deviceOffline && !deviceSilent
  if (turn.reached === undefined) return turn.on ? 3 : 2
  return turn.reached ? Number(!turn.on) : turn.on ? 5 : 4
}

function periodsOn({ touDatePeriods }: Strategy, day: number) {
  const date = dayOfYear(day)
  const stretch = touDatePeriods.find(({ startDate, endDate }) => startDate <= date && date <= endDate)
  return (stretch?.loopType === 3 && isWeekend(day) ? stretch.weekendTimePeriods : stretch?.timePeriods) ?? []
}

/** The present mode of a strategy. */
export function modeNow(strategy: Strategy, now: Date) {
  const time = now.toTimeString().slice(0, 5)
  // Picks the last period that has begun, so periods must be sorted by their start; endTime is not
  // used. At 17:30 cheapNights has three that have begun, and the last gives 162.
  const found = periodsOn(strategy, dayOf(now))
    .filter(({ startTime }) => startTime <= time)
    .at(-1)
  return found?.runStatus ?? Number(strategy.defaultRunMode)
}

/**
 * 23:59 closes the day in these texts, so it counts as 24; otherwise the last minute would be left
 * out.
 */
const hours = (text: string) => (text === '23:59' ? 24 : readClock(text))

/** The orders of running strategies to charge the battery from the grid, which the simulated home carries out. */
export const touOrders = (world: World, site: string): Order[] =>
  strategiesIn(world)
    .list.filter((one) => one.siteId === site)
    .flatMap(({ deviceSnSet, touDatePeriods }) => {
      const sn = deviceSnSet.find((one) => one === serial('inverter', placeOf(numberOf(site))))
      if (!sn || touStatus(world, sn) !== 0) return []
      // Status 0 needs a stored turn, so this lookup finds one.
      const { since } = strategiesIn(world).turns.get(sn)!
      // The index in the pair serves as the weekend flag: 0 for weekdays, 1 for weekends. Both get
      // the same periods unless loopType is 3. cheapNights therefore gives two orders, each with
      // share 0.9 and hours 0 to 5.
      return touDatePeriods.flatMap(({ startDate, endDate, loopType, timePeriods, weekendTimePeriods = [] }) =>
        [timePeriods, loopType === 3 ? weekendTimePeriods : timePeriods].flatMap((periods, weekend) =>
          periods
            .filter(({ runStatus, chargeGridAble }) => runStatus === 161 && chargeGridAble === 161)
            .map(({ startTime, endTime, chargeSoc = 0 }) => ({
              since,
              share: Number(chargeSoc) / 100,
              at: { dates: [startDate, endDate], weekend: !!weekend, hours: [hours(startTime), hours(endTime)] },
            })),
        ),
      )
    })
