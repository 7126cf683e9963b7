/*
 * Plays a heat pump: live values, basic data, statistics and settings. Electricity and heat come
 * from the site's energy flows through `shares`, which the counters, live values and bars all use,
 * so they agree with each other. The state shown on the pages is read from the registers that the
 * setting request writes. Settings are answered in two steps: the first request goes through
 * `later`, and the caller then asks by topic until the answer is there or the wait is too long.
 */
import { isOff } from '../../new/pages/heatPump/registers.ts'
import { answerTo, later, waitedFor } from '../home/acks.ts'
import { type Asked, askedAbout } from '../home/asked.ts'
import { dateText, dayOf, hourOf, momentText } from '../home/days.ts'
import type { Flows } from '../home/energy.ts'
import { versionsOf } from '../home/firmware.ts'
import { groupOf, readerOf, writeRegister } from '../home/heatPump.ts'
import { network } from '../home/network.ts'
import { bars, lines, type Period, round } from '../home/periods.ts'
import { picture } from '../home/pictures.ts'
import { serial } from '../home/sites.ts'
import { temperature } from '../home/weather.ts'
import type { Answers, Call } from '../types.ts'

/** kWh of heat from each kWh of electricity. */
const gain = { heat: 3.8, water: 2.9 }

/** The electricity and the heat, in the unit of the flows. */
function shares({ heatPump, hotWater }: Flows) {
  // `heatPump` includes the electricity for hot water, so heating is what remains. With 2 used and
  // 0.5 for water, heating takes 1.5 and makes 5.7 of heat, while the water receives 1.45.
  const heat = heatPump - hotWater
  return { used: heatPump, heat, hotWater, made: heat * gain.heat, warmed: hotWater * gain.water }
}

const counters = (when: 'today' | 'total', energy: Flows) => {
  const { used, heat, hotWater, made, warmed } = shares(energy)
  // The efficiencies use `&&` so that they are 0, not 3.8 or 2.9, when nothing was used for that
  // purpose.
  const values = {
    ElecConsumption: used,
    HeatConsumption: heat,
    ColdConsumption: 0,
    WaterConsumption: hotWater,
    HeatQty: made,
    ColdQty: 0,
    HeatWaterQty: warmed,
    HeatCOP: heat && gain.heat,
    ColdCOP: 0,
    HeatWaterCOP: hotWater && gain.water,
  }
  // The prefix makes the field's name, for example todayHeatQty or totalHeatQty.
  return Object.fromEntries(Object.entries(values).map(([name, value]) => [when + name, round(value)]))
}

/** The measured values at a time: temperatures in °C, powers in kW. */
function measures({ place }: Asked, flows: Flows, day: number, hour: number) {
  const { used, made, warmed } = shares(flows)
  const outside = temperature(place.number * 100, day, hour)
  // The colder it is outside, the warmer the water: at 8 °C it leaves at 36 and returns at 31.
  // When the pump is idle both are 24.
  const flow = used ? 38 - outside / 4 : 24
  // The tank is at 50 °C at 13:45 and loses 9 degrees evenly until the next day: 45.5 at 1:45.
  // Adding 24 keeps the remainder positive for the hours before 13:45. Without any consumption
  // `currentCOP` is 0, which avoids dividing by zero.
  return {
    envirTmp: outside,
    hotWaterTankTmp: 50 - (((hour + 24 - 13.75) % 24) / 24) * 9,
    outWaterTmp: flow,
    backWaterTmp: flow - (used && 5),
    consumePower: used / 1000,
    currentOutputPower: (made + warmed) / 1000,
    currentCOP: used && (made + warmed) / used,
  }
}

/** The state that all pages of the heat pump show. */
function state(call: Call) {
  const here = askedAbout(call)
  const sn = serial('heatPump', here.place)
  // Run mode, silent mode (the lowest bit of register 26) and the switch are read from the
  // registers, so a written setting shows here at once.
  const at = readerOf(call.world, sn)
  return {
    ...network(here),
    devName: here.nameOf(sn, 'Heat pump'),
    deviceSn: sn,
    mainPicUrl: picture(call, 'heatPump'),
    scheduleFlag: 0,
    currentRunMode: at(3),
    extHeatSourceLabel: 0,
    silentLabel: at(26) & 1,
    alarmStatus: 0,
    switchFlag: isOff(at) ? 0 : 1,
  }
}

const isDone = ({ world, body }: Call) => {
  // An answer that has arrived counts however long it took, so this comes before the test of the
  // waiting time. Below 8000 the caller is told to ask again; after that it gets a failure with
  // code 1.
  if (answerTo(world, body.topic)) return { nextQuery: false, ackCode: 0, settingAck: 0 }
  return waitedFor(world, body.topic) < 8000
    ? { nextQuery: true, interval: 1 }
    : { nextQuery: false, ackCode: 1, settingAck: 1 }
}

export default {
  'POST /helvan/v1/heatPump/realTimeData': (call) => {
    const here = askedAbout(call)
    const { energy, now } = here
    const { flows, today, total } = energy.at(now)
    const seen = Object.entries(measures(here, flows, dayOf(now), hourOf(now)))
    return {
      ...state(call),
      ...Object.fromEntries(seen.map(([name, value]) => [name, round(value)])),
      ...counters('today', today),
      ...counters('total', total),
      uploadTimeValue: momentText(now),
      refreshSeconds: 60,
    }
  },

  'POST /helvan/v1/heatPump/basicInfo': (call) => {
    const { place, dongle } = askedAbout(call)
    const sn = serial('heatPump', place)
    // The versions belong to the pump's own serial number, not to the dongle that connects it.
    const { now, status, title } = versionsOf(call.world, sn, 9)
    return {
      ...state(call),
      devAccessId: sn,
      pumpType: 1,
      pumpTypeName: 'Thermo 8',
      wsn: dongle,
      accessTime: `${dateText(place.built)} 11:20:00`,
      versionTitle: title,
      internalVer: now.deviceVersion,
      moduleVersion: now.moduleVersion,
      firmwareFlag: 1,
      upgradeStatus: status,
    }
  },

  'POST /helvan/v1/heatPump/statisticsData': (call) => {
    const here = askedAbout(call)
    const period = call.body as Period
    // Dimension 1 gives measured values over the day, other dimensions give sums of energy as
    // bars. The two have different field names.
    const records =
      Number(period.dimension) === 1
        ? lines(here.energy, period, here.now, (moment, day) => measures(here, moment.flows, day, moment.hour))
        : bars(here.energy, period, here.now, (flows) => {
            const { used, heat, hotWater, made, warmed } = shares(flows)
            return {
              elecConsumption: used,
              heatConsumption: heat,
              heatQty: made,
              heatCOP: heat && gain.heat,
              coldConsumption: 0,
              coldQty: 0,
              coldCOP: 0,
              heatWaterConsumption: hotWater,
              heatWaterQty: warmed,
              heatWaterCOP: hotWater && gain.water,
            }
          })
    // Only the curves asked for are returned; names that this kind of chart doesn't have are left
    // out without an error.
    return Object.fromEntries(Object.entries(records).filter(([code]) => call.body.curveCodeList.includes(code)))
  },

  'POST /helvan/v1/setPump/init': ({ world, body }) =>
    later(world, groupOf(world, body.deviceSn, Number(body.queryCodes[0]))),
  'POST /helvan/v1/setPump/setting': ({ world, body }) => {
    // The registers are written at once; only the confirmation goes through `later`.
    for (const value of body.tspModels) writeRegister(world, body.deviceSn, value)
    return later(world, [])
  },
  'POST /helvan/v1/ack/queryContentAsync': (call) => ({
    ...isDone(call),
    content: answerTo(call.world, call.body.topic)?.content,
  }),
  'POST /helvan/v1/ack/queryAck': isDone,
} satisfies Answers
