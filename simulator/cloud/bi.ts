/*
 * Answers the pages of the BI box: its description, its live values, the curves on offer and their
 * history. Live values and curves come from one function that joins the measured grid values with
 * the home's load split over the circuits, so both agree for the same moment. Longer periods split
 * energy instead of power with the same arithmetic.
 */
import { type Asked, askedAbout } from '../home/asked.ts'
import { dateText, dayOf, momentText } from '../home/days.ts'
import { type Flows, type Moment, sides } from '../home/energy.ts'
import { versionsOf } from '../home/firmware.ts'
import { measured } from '../home/measures.ts'
import { network } from '../home/network.ts'
import { bars, lines, type Period, round } from '../home/periods.ts'
import { picture } from '../home/pictures.ts'
import { serial } from '../home/sites.ts'
import type { Answers } from '../types.ts'

/** Heat pump, charger and hot water are on the smart circuits. The rest of the home has backup power. */
function loads(flows: Flows) {
  // The heat pump figure includes hot water, which has its own circuit and is therefore
  // subtracted. With 2000 W for the heat pump, 500 W of it hot water, 3000 W for the charger and
  // 6000 W for the home, the circuits get 1500, 3000 and 500 W, and 1000 W remain as backup load.
  const { heatPump, hotWater, charger } = flows
  return {
    biproCh1Load1Power: heatPump - hotWater,
    biproCh2Load1Power: charger,
    biproCh3Load1Power: hotWater,
    biproCh3Load2Power: 0,
    loadPower: sides(flows).home - heatPump - charger,
  }
}

/**
 * Needs nothing but the place from the request. The keys of the result serve as curve codes, so
 * renaming one breaks the table of curves.
 */
function measures({ place }: Pick<Asked, 'place'>, moment: Moment, day: number) {
  const values = measured(place, moment, day)
  const { heatPump, charger } = moment.flows
  // Splits the grid power evenly over two lines: 2300 W at 230 V is 5 A on each. The sign is
  // dropped, so feeding in and drawing look alike. The default voltage steps in when a line has no
  // measured one, which would otherwise give NaN.
  const current = (voltage = 230) => Math.abs(values.feedInPower!) / 2 / voltage
  return {
    ...loads(moment.flows),
    smartLoadPower: heatPump + charger,
    feedinpower: values.feedInPower!,
    gridFreq: values.gridFrequency!,
    loadVoltL1N: values.ac1Voltage!,
    loadCurrentL1N: current(values.ac1Voltage),
    loadVoltL2N: values.ac2Voltage ?? 0,
    loadCurrentL2N: current(values.ac2Voltage),
  }
}

/**
 * Each key must be a code that measures returns. The unit also sorts the curves into groups, W
 * under power and V under grid.
 */
const curves = {
  feedinpower: ['Grid power', 'W'],
  loadPower: ['Backup load', 'W'],
  smartLoadPower: ['Smart loads', 'W'],
  loadVoltL1N: ['L1 voltage', 'V'],
  loadVoltL2N: ['L2 voltage', 'V'],
}

export default {
  'POST /helvan/v1/bi/getInfo': (call) => {
    const here = askedAbout(call)
    const sn = serial('bi', here.place)
    // Title and upgrade status are those of the inverter's firmware; the box's own version is a
    // fixed text.
    const firmware = versionsOf(call.world, here.inverter)
    return {
      ...network(here),
      id: sn,
      sn,
      wsn: here.dongle,
      deviceName: here.nameOf(sn, 'BI box'),
      deviceType: 2,
      deviceTypeName: 'BI 200',
      mainPicUrl: picture(call, 'bi'),
      statusName: here.online ? 'Normal' : 'Offline',
      lastUpdateTime: momentText(here.now),
      refreshSeconds: 60,
      accessTime: `${dateText(here.place.built)} 11:35:00`,
      versionTitle: firmware.title,
      biVersion: '1.06',
      inverterSn: here.inverter,
      inverterType: here.model.type,
      firmwareFlag: 1,
      upgradeStatus: firmware.status,
      displayUnbind: true,
    }
  },

  'POST /helvan/v1/bi/getRedisDataInfo': (call) => {
    const here = askedAbout(call)
    const { energy, now, place } = here
    const moment = energy.at(now)
    const values = measured(place, moment, dayOf(now))
    // Rounds for display only here, so the curves start from the exact values.
    const seen = Object.entries(measures(here, moment, dayOf(now))).map(([key, value]) => [key, round(value)])
    return {
      ...Object.fromEntries(seen),
      essRedisDataInfo1: {
        vac1: values.ac1Voltage,
        gridpower: values.acPower,
        solarEnergyToday: round(sides(moment.today).solar),
      },
      vSolarInv: 0,
      biproSolarInverterCurrent: 0,
      biproSolarInverterPower: 0,
      solarInvEnergyToday: 0,
      genL1Vol: 0,
      genL1Cur: 0,
      genL2Vol: 0,
      genL2Cur: 0,
      genEnergyToday: 0,
      biproCh1Load1Type: 161,
      biproCh2Load1Type: 161,
      biproCh3Load1Type: 160,
    }
  },

  'POST /helvan/v1/bi/getBiFields': () => {
    const items = Object.entries(curves).map(([code, [name, unit]]) => ({ code, name, unit }))
    return { power: items.filter(({ unit }) => unit === 'W'), grid: items.filter(({ unit }) => unit === 'V') }
  },

  'POST /helvan/v1/bi/getStatisticsData': (call) => {
    const here = askedAbout(call)
    const period = call.body as Period
    // The load split only adds and subtracts, so it works on the energy of a bar as well as on
    // power. The list of chosen curves plays no part here.
    if (Number(period.dimension) > 1)
      return bars(here.energy, period, here.now, (flows) => ({
        loadEnergy: loads(flows).loadPower,
        smartLoadEnergy: flows.heatPump + flows.charger,
      }))
    // Calculates all curves and then keeps those asked for, so curveCodeList must be sent for a
    // single day. A code that is not known is left out.
    const all = lines(here.energy, period, here.now, (moment, day) => measures(here, moment, day))
    return Object.fromEntries(Object.entries(all).filter(([code]) => call.body.curveCodeList.includes(code)))
  },
} satisfies Answers
