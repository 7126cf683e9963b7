/*
 * Lays out the panels on the roof of a site and works out the power of each over a day. `portsOf`
 * derives the panels from the site's plan, `arranged` gives them their cells, and `roofOf`,
 * through which each of the calls goes, finds the saved roof or makes the first one. For the
 * power, `dayOfRoof` divides the solar power of the site among the panels by `shareOf`, and
 * `panelCurve` picks one panel out of that.
 */
import { refuse } from '../answer.ts'
import { askedAbout } from '../home/asked.ts'
import { chance } from '../home/chance.ts'
import { clockText, dayOf, readDay } from '../home/days.ts'
import { sides } from '../home/energy.ts'
import { numberOf, type Place, placeOf, siteCount } from '../home/sites.ts'
import type { Answers, Call } from '../types.ts'

// The panels on roofs. Each is connected to an input of its own.

const panelWatts = 370
const perDevice = 4
const deviceType = 4

/**
 * The roof's power divided by that of a panel gives the count: 7400 makes 20 panels. Four of them
 * share a device, so the panel at index 5 of site 2 is port 2 of MI0002002.
 */
function portsOf({ number, plan }: Place) {
  const count = Math.round(plan.roof / panelWatts)
  return Array.from({ length: count }, (_, index) => ({
    deviceSn: `MI${String(number * 1000 + Math.floor(index / perDevice) + 1).padStart(7, '0')}`,
    port: (index % perDevice) + 1,
    deviceType,
  }))
}
type Port = ReturnType<typeof portsOf>[number]
/**
 * `axisX` is the line and `axisY` the column in it, both from 0. In the size of a roof, `rangeX`
 * counts the columns and `rangeY` the lines.
 */
type Placed = Port & { axisX: number; axisY: number }

/**
 * Places the panels line by line, with a gap for the chimney if there is enough room. Lines begin on the left, with rule
 * 3 on the right, and with rule 2 where the one before ended.
 */
function arranged(ports: Port[], columns: number, rule = 1) {
  const chimney = ports.length % columns ? columns + 2 : -1
  const layoutVOS = ports.map((port, index) => {
    const cell = index < chimney || chimney < 0 ? index : index + 1
    const line = Math.floor(cell / columns)
    const fromRight = rule === 3 || (rule === 2 && line % 2 === 1)
    return { ...port, axisX: line, axisY: fromRight ? columns - 1 - (cell % columns) : cell % columns }
  })
  // The last panel is on the last line, so its line gives the height. There must be at least one
  // panel.
  return { layoutVOS, rangeX: columns, rangeY: layoutVOS.at(-1)!.axisX + 1 }
}

interface Roof {
  id: string
  rangeX: number
  rangeY: number
  siteLayoutList: Placed[]
  ruleName?: string
}

/** The saved roof of a site. Only our own sites have one at first. */
function roofOf({ world, body }: Call) {
  const number = numberOf(body.siteId)
  // Put in the negative so that NaN is refused too, as its comparisons are false.
  if (!(number >= 0 && number <= siteCount)) refuse('This site is not known.')
  const place = placeOf(number)
  const ports = portsOf(place)
  const roofs = world.keep('roofs', () => new Map<number, Roof | undefined>())
  // A key with undefined means a site without a roof, which differs from a missing key: only the
  // latter gets a first layout.
  if (!roofs.has(number)) {
    const { layoutVOS, ...size } = arranged(ports, number ? 8 : 24)
    roofs.set(number, number < 4 ? { id: `roof${number}`, ...size, siteLayoutList: layoutVOS } : undefined)
  }
  return { number, place, ports, roofs, roof: roofs.get(number) }
}

/** The share of its highest power that a panel gives. In the morning some are in the shadow of the chimney. */
function shareOf(number: number, index: number, hour: number) {
  // Two panels in each eight are shaded. Until 9:15 they lose three quarters, at 10:00 half, since
  // 1.5 / 3 is 0.5, and from 11:30 on nothing.
  const shaded = index % 8 === 2 || index % 8 === 3
  const shadow = shaded ? Math.min(0.75, Math.max(0, (11.5 - hour) / 3)) : 0
  return (0.95 + 0.08 * chance(number + 50, index)) * (1 - shadow)
}

function dayOfRoof(call: Call) {
  const { number, ports } = roofOf(call)
  const { energy, now } = askedAbout(call)
  const day = readDay(call.body.queryTime)
  // A past day is shown in full, today up to the present hour, and a coming day ends at 0. Of the
  // entries up to then, every third is used.
  const until = day < dayOf(now) ? 24 : day > dayOf(now) ? 0 : energy.at(now).hour
  // Without the times when it is dark.
  const awake = energy
    .day(day)
    .filter(({ hour }, index) => index % 3 === 0 && hour <= until)
    .map(({ hour, flows }) => ({ hour, watts: sides(flows).solar }))
    .filter(({ watts }) => watts > 1)
  // The shares are scaled to add up to the site's power, apart from rounding to tenths of a watt.
  // Shares of 1, 1 and 0.5 split 1000 W into 400, 400 and 200.
  const power = awake.map(({ hour, watts }) => {
    const shares = ports.map((_, index) => shareOf(number, index, hour))
    const all = shares.reduce((sum, share) => sum + share, 0)
    return shares.map((share) => Math.round((watts * share * 10) / all) / 10)
  })
  // `power` is ordered by time and then by panel. Here it is turned round, so that each panel has
  // a list that runs parallel to `times`.
  return {
    times: awake.map(({ hour }) => clockText(hour)),
    panels: ports.map((port, index) => ({ ...port, power: power.map((watts) => watts[index]!) })),
  }
}

export default {
  'POST /app_api/layoutspace/deviceList': (call) => {
    const { ports, roof } = roofOf(call)
    // The port is converted because a saved layout is JSON from the page, in which it may be text.
    const isPlaced = (port: Port) =>
      roof?.siteLayoutList.some((one) => one.deviceSn === port.deviceSn && Number(one.port) === port.port)
    return Array.from({ length: Math.ceil(ports.length / perDevice) }, (_, device) => ({
      layoutDeviceVOS: ports
        .slice(device * perDevice, (device + 1) * perDevice)
        .map((port) => ({ ...port, useStatus: isPlaced(port) ? 1 : 0 })),
    }))
  },
  'POST /app_api/layoutspace/layoutList': (call) => {
    const { roof } = roofOf(call)
    return roof ? { ...roof, azimuth: 12, isRow: false } : { siteLayoutList: [], code: 1 }
  },
  'POST /app_api/layoutrule/autoLayout': (call) =>
    arranged(roofOf(call).ports, Number(call.body.rangeX) || 7, Number(call.body.ruleId)),
  'POST /app_api/layoutspace/save': (call) => {
    // The sent layout replaces the whole roof. Without an id it gets the same one as a first
    // layout would.
    const { number, roofs } = roofOf(call)
    const { id, rangeX, rangeY, layoutList, ruleId } = call.body
    roofs.set(number, {
      id: id || `roof${number}`,
      rangeX: Number(rangeX),
      rangeY: Number(rangeY),
      siteLayoutList: JSON.parse(layoutList),
      ruleName: ruleId ? `Array rule ${ruleId}` : undefined,
    })
    return null
  },
  'POST /app_api/layoutspace/clear': (call) => {
    const { number, roofs } = roofOf(call)
    // The key stays, with undefined as its value. If it were deleted, `roofOf` would bring the
    // first layout back.
    roofs.set(number, undefined)
    return null
  },
  'POST /app_api/layoutspace/dayPower': dayOfRoof,
  'POST /app_api/layoutspace/panelCurve': (call) => {
    const { times, panels } = dayOfRoof(call)
    const { deviceSn, port } = call.body
    const panel =
      panels.find((one) => one.deviceSn === deviceSn && one.port === Number(port)) ?? refuse('This panel is not known.')
    return times.map((time, index) => {
      const powerdc = panel.power[index]!
      // The voltage rises from 31 V without power to 33.5 V at 60 W and stays there. At 30 W it is
      // 32.3 V, and the current follows as 0.93 A.
      const vdc = Math.round(310 + 25 * Math.min(1, powerdc / 60)) / 10
      return { time: `${call.body.queryTime} ${time}:00`, powerdc, vdc, idc: Math.round((powerdc / vdc) * 100) / 100 }
    })
  },
} satisfies Answers
