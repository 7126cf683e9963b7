/*
 * Provides the live data of the commercial site. The device list reports how far the live switch
 * of each inverter has come, and two routes turn switches on by storing the time in the world.
 * Current points and curves are taken from the energy of the site, with shared power divided
 * between the inverters, and are null while the site is offline.
 */
import { dayOf } from '../home/days.ts'
import { type Moment, sides } from '../home/energy.ts'
import { measured, measuresOf } from '../home/measures.ts'
import { kW, round, tenSeconds } from '../home/periods.ts'
import { models, serial, siteId, works } from '../home/sites.ts'
import { askedAbout } from '../home/asked.ts'
import type { Answers, Call, World } from '../types.ts'

/** The joinery has two inverters that share the power, and an old one without live data. */
const inverters = [1, 2, 3].map((which) => serial('pcs', works, which))
/**
 * Also says how many inverters, counted from the first, the switch for the whole station turns on.
 */
const sharing = 2

/** When live data were switched on. A device needs some time for this. */
const switched = (world: World) => world.keep('liveSwitches', (): Record<string, number> => ({ [inverters[0]!]: 0 }))

/**
 * Gives -1 for the old inverter, 0 when never switched on, 1 during the first 8 seconds and 3 from
 * then on. This runs on the real clock, not on that of the world, so the wait passes in real time.
 */
function liveSwitch(world: World, sn: string) {
  if (sn === inverters[2]) return -1
  const since = switched(world)[sn]
  // Compares with undefined because the first inverter starts with time 0, which means it has been
  // on for long. A truth test would show it as off.
  return since === undefined ? 0 : Date.now() - since < 8000 ? 1 : 3
}

/**
 * An existing time is kept, so asking again does not restart the wait.
 */
const open = (world: World, list: string[]) => {
  for (const sn of list) switched(world)[sn] ??= Date.now()
  return true
}

/**
 * The curve values when no codes are asked for. Grid power belongs to the whole site and stays
 * undivided, while 60 kW of solar power become 30 kW for one inverter.
 */
function powers({ flows, stored }: Moment) {
  const { inverter, grid, solar, battery } = sides(flows)
  return {
    acP: kW(inverter / sharing),
    siteP: kW(grid),
    pvP: kW(solar / sharing),
    batP: kW(battery / sharing),
    soc: round((stored / works.plan.battery!.capacity) * 100, 1),
    epsP: 0,
  }
}

/** The values of one of the inverters in kW. */
const points = (moment: Moment, day: number) => {
  const values = measured(works, moment, day)
  return measuresOf(works).map(({ code, name, unit, group }) => {
    // Grid and load count for the site, and units such as volts or percent do not add up, so none
    // of these are divided: 80 A become 40 A, but 400 V stay 400 V.
    const whole = ['feedInPower', 'loadPower'].includes(code) || !['W', 'A', 'Var'].includes(unit)
    const value = values[code]! / (whole ? 1 : sharing)
    // From here on acPower is known as acP, so a request for chosen points has to use that code.
    const own = code === 'acPower' ? { code: 'acP', name: 'PCS power' } : { code, name }
    return { ...own, group, ...(unit === 'W' ? { value: kW(value), unit: 'kW' } : { value: round(value), unit }) }
  })
}

/**
 * Picks points by their code after the renaming and drops codes that do not exist.
 */
const valuesOf = (moment: Moment, day: number, codes: string[]) =>
  Object.fromEntries(points(moment, day).flatMap(({ code, value }) => (codes.includes(code) ? [[code, value]] : [])))

function curve(call: Call, hours: number) {
  const { energy, now, online } = askedAbout(call, works)
  // Codes come as one text separated by commas. Without them the fixed set from powers is used.
  const codes = call.body.codes?.split(',')
  return online
    ? tenSeconds(energy, now, hours, (moment, day) => (codes ? valuesOf(moment, day, codes) : powers(moment)))
    : null
}

export default {
  'POST /mesh/app/v1/device/pageLiveDataDevice': (call) => {
    const { place, online } = askedAbout(call, works)
    // Any other site gets an empty list, since these inverters exist only here.
    if (place !== works) return []
    return inverters.map((sn) => ({
      sn,
      registerNo: serial('dongle', works),
      status: online ? 1 : 0,
      stationId: siteId(works),
      liveSwitchStatus: liveSwitch(call.world, sn),
      liveSwitchStatusName: sn === inverters[2] ? 'The firmware of this device is too old for live data.' : '',
      deviceType: 1,
      deviceModel: sn === inverters[2] ? 1 : 3,
    }))
  },

  'POST /mesh/app/v1/device/sn/getModelByDeviceType': () => ({
    list: [
      { value: 1, name: 'PCS 50' },
      { value: 3, name: models.works.name },
    ],
  }),

  'POST /mesh/app/v1/device/deviceStation/checkAndOpenLiveSwitchByStation': ({ world }) =>
    open(world, inverters.slice(0, sharing)),
  'POST /mesh/app/v1/device/deviceStation/openAndTitleLiveSwitchByDevice': ({ world, body }) => open(world, [body.sn]),

  'POST /mesh/app/v1/dataCenter/live/data/point/latest/get': (call) => {
    const { energy, now, online } = askedAbout(call, works)
    if (!online) return null
    // Every point lands in exactly one of the two lists, so all groups other than battery are
    // shown with the inverter.
    const list = points(energy.at(now), dayOf(now))
    return {
      inverter: list.filter(({ group }) => group !== 'battery'),
      battery: list.filter(({ group }) => group === 'battery'),
    }
  },

  /** The points of the last hour. */
  'POST /mesh/app/v1/dataCenter/live/data/line/latest/hourly/get': (call) => curve(call, 1),
  'POST /mesh/app/v1/dataCenter/live/data/line/latest/get': (call) => curve(call, 0),
} satisfies Answers
