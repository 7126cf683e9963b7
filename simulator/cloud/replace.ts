/*
 * Replaces an inverter or a dongle by another one and reports how far this has come. `exchange`
 * checks the serial numbers, notes the energy totals of the old device and adds a task to the list
 * in the world. No timer runs: `queryExchangeList` works out each status from the time that has
 * passed since the start. The new inverter is marked as running at once, while its task still
 * counts as replacing.
 */
import { momentText } from '../home/days.ts'
import { sides } from '../home/energy.ts'
import { round } from '../home/periods.ts'
import { picture } from '../home/pictures.ts'
import { readSerial, serial } from '../home/sites.ts'
import { changes, askedAbout } from '../home/asked.ts'
import type { Answers, Call, World } from '../types.ts'

interface Exchange {
  id: string
  type: number // 1 inverter, 2 dongle
  fromDeviceSn: string
  toDeviceSn: string
  /**
   * Other than 0 if the old figures are to be copied, which adds a stage before the task is done.
   */
  extendData: number
  /**
   * Milliseconds of real time from `Date.now()`, not of the world's clock.
   */
  started: number
  /**
   * The totals as they were at the start, so the list doesn't change them while the site goes on
   * producing.
   */
  energies: Record<string, number>
}
const exchanges = (world: World) => world.keep('exchanges', (): Exchange[] => [])

/** The spare inverter of a site, which can replace the first. */
const spareOf = (sn: string) => {
  // A serial number that can't be read counts as the first inverter of site 1. The spare of the
  // second is the first, so a swap can be undone.
  const { number = 1, which = 1 } = readSerial(sn) ?? {}
  return { number, which: which === 1 ? 2 : 1 }
}

const swapTime = 15_000
const copyTime = 15_000

/** 1 replacing, 3 copying the old device's figures, 5 done. */
function statusOf({ started, extendData }: Exchange) {
  // After 10 seconds the status is 1. After 20 it is 3 if figures are copied and 5 otherwise, and
  // from 30 seconds on it is 5 in both cases.
  const passed = Date.now() - started
  if (passed < swapTime) return 1
  return extendData && passed < swapTime + copyTime ? 3 : 5
}

function exchange(call: Call, type: number) {
  const { fromDeviceSn, toDeviceSn, extendData = 0 } = call.body
  const target = readSerial(String(toDeviceSn))
  // An unreadable new number, or the same device twice, gives a false flag and leaves no task.
  if (!target || fromDeviceSn === toDeviceSn) return { flag: false }
  // The body is replaced by the old serial number alone, so that the site is looked up by the old
  // device.
  const { total } = askedAbout({ ...call, body: { sn: fromDeviceSn } }).energy.at(call.world.now())
  const { solar, output, discharge } = sides(total)
  exchanges(call.world).push({
    id: String(exchanges(call.world).length + 1),
    type,
    fromDeviceSn,
    toDeviceSn,
    extendData: Number(extendData),
    started: Date.now(),
    energies: {
      pvEnergy: round(solar),
      yieldTotal: round(output),
      gen2Battery: round(total.solarToBattery),
      grid2Battery: round(total.gridToBattery),
      dischargeEnergy: round(discharge),
    },
  })
  // A dongle leaves this untouched. The key is the site number read from the new serial number,
  // not from the old one.
  if (type === 1) changes(call.world).running[target.number] = target.which
  return { flag: true }
}

/**
 * In `queryExchangeList` a filter that isn't given is replaced by the task's own value, which
 * matches itself. The creation time is the world's time, moved back by the real time since the
 * start.
 */
export default {
  'POST /helvan/v1/devInverter/getInverterBaseInfo': (call) => {
    const here = askedAbout(call)
    const { model, inverter, energy, now } = here
    const yieldTotal = round(sides(energy.at(now).total).output)
    return { sn: inverter, devName: here.nameOf(inverter, model.name), inverterTypeName: model.name, yieldTotal }
  },

  /** The device that can replace `deviceSn`: the spare one, which other sites have once a device was added. */
  'POST /helvan/v1/devInverter/getCategoryInverters': (call) => {
    const { place, model } = askedAbout({ ...call, body: { sn: call.body.deviceSn, siteId: call.body.siteId } })
    const spare = spareOf(call.body.deviceSn ?? serial('inverter', place))
    // Site 1 offers its spare straight away; other sites do so only if the call carries an `sn`.
    if (place.number !== 1 && !call.body.sn) return []
    const sn = serial('inverter', place, spare.which)
    return [{ sn, inverterTypeName: model.name, thumbnailPicUrl: picture(call, 'inverter') }]
  },

  /** The old dongle may be named by the inverter that it is plugged into: nothing replaces itself. */
  'POST /helvan/v1/exchange/checkModule': ({ body }) => {
    // Site number and position are compared instead of the text, because an inverter and its
    // dongle have different serial numbers but share these two.
    const [old, target] = [body.fromDeviceSn, body.toDeviceSn].map((sn) => readSerial(String(sn)))
    return target?.kind === 'dongle' && !(target.number === old?.number && target.which === old.which)
  },
  'POST /helvan/v1/exchange/exchangeInverter': (call) => exchange(call, 1),
  'POST /helvan/v1/exchange/exchangeModule': (call) => exchange(call, 2),

  /** The tasks of `toDeviceSn`, or all tasks if it isn't given. */
  'GET /helvan/v1/exchange/queryExchangeList': ({ world, query }) =>
    exchanges(world)
      .filter(
        ({ type, toDeviceSn }) =>
          type === Number(query.type ?? type) && toDeviceSn === (query.toDeviceSn || toDeviceSn),
      )
      .map(({ energies, started, ...task }) => ({
        ...task,
        ...energies,
        status: statusOf({ ...task, energies, started }),
        createTime: momentText(world.now(Date.now() - started)),
      }))
      .reverse(),

  'POST /helvan/v1/exchangeCrmQuality/checkExchangeCrmQuality': () => true,
  'POST /helvan/v1/exchangeCrmQuality/exchangeQuality': () => true,
} satisfies Answers
