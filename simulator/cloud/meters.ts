/*
 * Answers for the grid meter and for settings that are stored per device. Meter values are derived
 * from the energy flows of the site, with the grid as the first circuit and the heat pump as the
 * second, both as present values and as curves or bars. The settings live in the world under one
 * key as a record by serial number, which reading, writing and resetting share.
 */
import { type Asked, askedAbout } from '../home/asked.ts'
import { dayOf, momentText } from '../home/days.ts'
import { sides } from '../home/energy.ts'
import { versionsOf } from '../home/firmware.ts'
import { measured } from '../home/measures.ts'
import { network } from '../home/network.ts'
import { bars, lines, type Period, round } from '../home/periods.ts'
import { picture } from '../home/pictures.ts'
import { readSerial, serial } from '../home/sites.ts'
import type { Answers, Call, World } from '../types.ts'

/** When the clock of an inverter changes to summer time and back. */
const daylightTime = {
  useDST: 1,
  byDate: 0,
  start: { month: 3, timeDirection: '0', week: 5, dayOfWeek: 7, time: '02:00' },
  end: { month: 10, timeDirection: '1', week: 5, dayOfWeek: 7, time: '03:00' },
}

/**
 * Fills in the defaults when a serial number is first asked for and returns the kept object
 * itself, so `set` can change it in place. An inverter gets the clock settings, everything else
 * those of a meter. `daylightTime` is copied because `Object.assign` would otherwise change the
 * defaults of all inverters.
 */
const settings = (world: World, sn: string) =>
  (world.keep('meters', (): Record<string, object> => ({}))[sn] ??=
    readSerial(sn)?.kind === 'inverter'
      ? { ...daylightTime }
      : {
          currentRation: 1,
          voltageRation: 1,
          meterCommunicationAddress: 1,
          meterCommunicationAddress2: 2,
          baudRate: 3,
          baudRate2: 4,
          wiringMethod: 1,
          specificDoubleLoop: 1,
        })

/** The values of the circuits. The second one is that of the heat pump. */
function rows(here: Asked) {
  const { energy, now, place } = here
  const moment = energy.at(now)
  const values = measured(place, moment, dayOf(now))
  const today = sides(moment.today)
  const row = (name: string, value: number, unit: string) => ({ name, value, unit })
  const phases = (name: string, unit: string, value: (n: number) => number) =>
    [1, 2, 3].map((n) => row(`${name} L${n}`, round(value(n), 3), unit))
  const pump = moment.flows.heatPump
  // Each map holds one list per circuit, the grid first. The current assumes that the power is
  // spread evenly over three phases: 3450 W at 230 V gives 3450 / 3 / 230 = 5 A. A missing or zero
  // voltage counts as 230 V, which avoids a division by zero.
  return {
    yieldMap: [
      [row('Imported today', round(today.bought), 'kWh'), row('Exported today', round(today.sold), 'kWh')],
      [],
    ],
    pmap: [[row('Total power', values.feedInPower!, 'W')], [row('Total power', round(pump), 'W')]],
    umap: [phases('Voltage', 'V', (n) => values[`ac${n}Voltage`] ?? 0)],
    imap: [
      phases('Current', 'A', (n) => values.feedInPower! / 3 / (values[`ac${n}Voltage`] || 230)),
      phases('Current', 'A', () => pump / 3 / 230),
    ],
    pfmap: [[row('Power factor', 0.998, '')], [row('Power factor', 0.96, '')]],
    freqMap: [[row('Frequency', values.gridFrequency!, 'Hz')]],
  }
}

export default {
  'POST /helvan/v1/meter/detail': (call: Call) => {
    const here = askedAbout(call)
    const sn = serial('meter', here.place)
    return {
      ...network(here),
      id: sn,
      deviceSn: sn,
      wifiSn: here.dongle,
      deviceName: here.nameOf(sn, 'Grid meter'),
      lastUpdateTime: momentText(here.now),
      online: here.online ? 1 : 0,
      meterLoop: 1,
      meterType: 3,
      meterTypeText: 'M3-40 Dual',
      thumbnailPicUrl: picture(call, 'meter'),
      softVer: versionsOf(call.world, sn, 8).now.deviceVersion,
    }
  },
  'POST /helvan/v1/meter/realTimeData': (call) => rows(askedAbout(call)),
  'POST /helvan/v1/meter/statisticsData': (call) => {
    const { place, energy, now } = askedAbout(call)
    const period = call.body as Period
    // Dimensions above 1 get bars of energy. Dimension 1, or a missing one, which becomes NaN and
    // fails the comparison, falls through to the curves of power below.
    if (Number(period.dimension) > 1)
      return bars(energy, period, now, (flows) => {
        const { bought, sold } = sides(flows)
        return { impYieldToday1: bought, expYieldToday1: sold, impYieldToday2: flows.heatPump, expYieldToday2: 0 }
      })
    return lines(energy, period, now, (moment, day) => {
      const { feedInPower: Pt = 0 } = measured(place, moment, day)
      const { heatPump } = moment.flows
      return { Pt, Pa: Pt / 3, Pb: Pt / 3, Pc: Pt / 3, Pt2: heatPump, Pa2: heatPump / 3 }
    })
  },
  'POST /helvan/v1/remoteSetting/detail': ({ world, body }) => settings(world, body.deviceSn),
  'POST /helvan/v1/remoteSetting/set': ({ world, body }) => {
    // Merges at the top level: settings that are not sent keep their value, while a nested one
    // such as `start` is replaced as a whole.
    Object.assign(settings(world, body.deviceSn), body.setData)
    return true
  },
  'POST /helvan/v1/remoteSetting/meterFactoryReset': ({ world, body }) => {
    // Removing the entry is enough, as `settings` creates the defaults again on the next access.
    delete world.keep('meters', (): Record<string, object> => ({}))[body.deviceSn]
    return true
  },
  'POST /helvan/v1/remoteSetting/meterCleanData': () => true,
} satisfies Answers
