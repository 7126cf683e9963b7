/*
 * Works out the state of a site's battery at the current moment and shapes it for the battery
 * pages. One function gathers the energy, the measured values, the status marks and a way to get
 * the cells of a pack; a second flattens this into the fields that the system, cluster and pack
 * replies share and then extend or override. Cells are calculated from place, pack and time
 * instead of being stored. Only a new name is written to the shared changes.
 */
import { clusterFaults } from '../../new/components/battery/faults.ts'
import { refuse } from '../answer.ts'
import { cellsOf, extremes } from '../home/cells.ts'
import { dateText, dayOf, exactDay } from '../home/days.ts'
import { sides } from '../home/energy.ts'
import { measured } from '../home/measures.ts'
import { bars, lines, type Period, round } from '../home/periods.ts'
import { picture } from '../home/pictures.ts'
import { serial } from '../home/sites.ts'
import { changes, type Asked, askedAbout } from '../home/asked.ts'
import type { Answers, Call } from '../types.ts'

/** The number of battery packs of a model. */
const packsOf = ({ place }: Asked) => (place.model === 'storage' ? 3 : place.model === 'small' ? 1 : 0)
/**
 * Serials count packs from 1, while the index used for cells and for the cold pack starts at 0.
 * Models without packs give an empty list.
 */
const packSerials = (here: Asked) => Array.from({ length: packsOf(here) }, (_, n) => serial('pack', here.place, n + 1))

/** The last pack of a large battery is always colder than the others. */
const isCold = (here: Asked, pack: number) => packsOf(here) > 1 && pack === packsOf(here) - 1

/**
 * Refuses a site without a battery, so whatever uses the result can rely on capacity and battery
 * values being there.
 */
function stateOf(here: Asked) {
  const { place, energy, now, online } = here
  const { battery } = place.plan
  if (!battery) return refuse('This site has no battery.')
  const day = dayOf(now)
  const moment = energy.at(now)
  const values = measured(place, moment, day)
  // Below 8 degrees the battery counts as cold, which sets both the heating and the low
  // temperature mark: 7.9 sets them, 8 does not.
  const cold = values.batteryTemperature! < 8
  return {
    battery,
    moment,
    values,
    ever: sides(moment.total),
    // Gives each pack a number of its own, such as 1202 for pack index 2 of place 12, so that
    // packs differ but the same moment yields the same input. The charge is passed as a share of
    // the capacity, and the cold pack gets a fixed 5 degrees in place of the measured temperature.
    cells: (pack: number) =>
      cellsOf(
        place.number * 100 + pack,
        24 * exactDay(now),
        moment.stored / battery.capacity,
        isCold(here, pack) ? 5 : values.batteryTemperature!,
      ),
    marks: {
      onLineStatus: online ? 1 : 0,
      onlineStatus: online ? 1 : 0,
      alarmStatus: 0,
      batteryHeating: cold ? 1 : 0,
      lowerTemperature: cold ? 1 : 0,
    },
  }
}

/** The values of the whole battery, with the names that the battery pages use. */
function values(here: Asked) {
  // Inside this function, values means the measured values and hides the function's own name. The
  // counters are turned into whole Wh, so 12.3456 becomes 12346.
  const { battery, moment, values, ever, cells, marks } = stateOf(here)
  // The extremes span the cells of all packs, so the cold last pack takes part in the minimum
  // temperature. The pack page replaces them with those of one pack.
  const range = extremes(packSerials(here).flatMap((_, n) => cells(n)))
  return {
    ...marks,
    alarmType: '',
    faultCode: Array.from({ length: 37 }, () => 0),
    soc: values.batterySoc,
    soh: 98.6,
    voltage: values.batteryVoltage,
    curr: values.batteryCurrent,
    power: values.batPower1,
    bmuDisAndCharge: values.batPower1,
    temperature: values.batteryTemperature,
    remainPower: round(moment.stored),
    totalEnergy: battery.capacity,
    totalChgWh: Math.round(ever.charge * 1000),
    totalDsgWh: Math.round(ever.discharge * 1000),
    packUCellMax: range.maxVoltage,
    packUCellMin: range.minVoltage,
    packTempMax: range.maxTemperature,
    packTempMin: range.minTemperature,
    chargingLimit: 25,
    dischargingLimit: 25,
    chgCurrAllow: 1,
    chgDisAllow: 1,
  }
}

const versions = { versionTitle: '', version: '4.07', modelVersion: '1.12', hmiVersion: '1.03', slaveVersion: '2.31' }

export default {
  'POST /helvan/v1/batteryView/structure': (call) => {
    const here = askedAbout(call)
    const { place, inverter } = here
    // Must come before stateOf, which would refuse the request where an empty structure is wanted.
    if (!place.plan.battery) return []
    // Every pack repeats these marks. Only the low temperature mark is also raised for the cold
    // last pack when the battery as a whole is warm enough.
    const { marks } = stateOf(here)
    const bmuSn = serial('battery', place)
    // The storage model appears as a device with its own serial; for other models the node carries
    // the serial of the inverter.
    const system = place.model === 'storage'
    return [
      {
        batterySource: system ? 3 : 1,
        deviceSn: system ? bmuSn : inverter,
        inverterSn: inverter,
        batPortNumber: 1,
        bmuNodes: [
          {
            ...marks,
            port: 1,
            bmuSn,
            bmuName: here.nameOf(bmuSn, ''),
            inverterSn: inverter,
            batteryVoltageType: system ? 1 : 0,
            number: 1,
            batteryFlag: 2,
            nextNodes: packSerials(here).map((packSn, n) => ({
              ...marks,
              lowerTemperature: marks.lowerTemperature || Number(isCold(here, n)),
              packSn,
              packName: here.nameOf(packSn, ''),
              inverterSn: inverter,
              bmuSn,
              number: n + 1,
            })),
          },
        ],
      },
    ]
  },

  'POST /helvan/v1/batteryView/batterySysInfo': (call) => ({
    ...values(askedAbout(call)),
    mainPicUrl: picture(call, 'battery'),
  }),

  'POST /helvan/v1/batteryView/bmuInfo': (call) => {
    const here = askedAbout(call)
    // Spread first in the reply, so that the faultCode set after it wins, with one zero for each
    // entry of clusterFaults.
    const whole = values(here)
    // The sign picks bmsSt: 800 gives 9, -800 gives 4 and 0 gives 1. A missing power counts as 0.
    const power = whole.power ?? 0
    const bmuSn = serial('battery', here.place)
    return {
      ...whole,
      ...versions,
      faultCode: clusterFaults.map(() => 0),
      bmsSt: power > 0 ? 9 : power < 0 ? 4 : 1,
      hvb: whole.voltage,
      bmuSn,
      bmuName: here.nameOf(bmuSn, ''),
      deviceType: 'Battery system',
      batteryType: 'Lithium iron phosphate',
      packNumber: packsOf(here),
      accessTime: `${dateText(here.place.built)} 10:45:00`,
      mainPicUrl: picture(call, 'battery'),
    }
  },

  'POST /helvan/v1/batteryView/packInfo': (call) => {
    const here = askedAbout(call)
    const packs = packSerials(here)
    // An unknown serial gives -1, which is raised to 0, so the first pack is shown.
    const number = Math.max(0, packs.indexOf(String(call.body.packSn)))
    const cells = stateOf(here).cells(number)
    // Covers this pack alone and overrides the extremes of the whole battery in the reply.
    const range = extremes(cells)
    // Power is taken out because a pack shows only its equal share: 3000 W over three packs is
    // 1000 W each. Cells are numbered by pack and position from 1, so the first cell of the second
    // pack is 2-1.
    const { power, ...whole } = values(here)
    return {
      ...whole,
      ...versions,
      power: Math.round(power! / packs.length),
      lowerTemperature: Number(isCold(here, number)),
      packSn: packs[number],
      packName: here.nameOf(packs[number]!, ''),
      bmuSn: serial('battery', here.place),
      packUCellMax: range.maxVoltage,
      packUCellMin: range.minVoltage,
      packTempMax: range.maxTemperature,
      packTempMin: range.minTemperature,
      cells: cells.map(({ voltage, temperature }, n) => ({
        cellNo: `${number + 1}-${n + 1}`,
        cellVoltage: voltage,
        cellTemp: temperature,
      })),
      mainPicUrl: picture(call, 'battery'),
    }
  },

  'POST /helvan/v1/batteryView/batteryEnergyCurve': (call) => {
    const { place, energy, now } = askedAbout(call)
    const period = call.body as Period
    // Dimension 1, also assumed when none is sent, asks for curves of power and state. Anything
    // above it asks for bars of energy.
    if (Number(period.dimension ?? 1) > 1)
      return {
        records: bars(energy, period, now, (flows) => {
          // Picks two of the sides so that solar, grid and the others do not turn up in the
          // records.
          const { charge, discharge } = sides(flows)
          return { charge, discharge }
        }),
      }
    return {
      records: lines(energy, period, now, (moment, day) => {
        // The defaults keep the curves at zero for a site whose measured values lack a battery.
        const { batPower1 = 0, batterySoc = 0, batteryVoltage = 0, batteryCurrent = 0 } = measured(place, moment, day)
        return { batPower1, batterySoc, batteryVoltage, batteryCurrent }
      }),
    }
  },

  'POST /helvan/v1/batteryView/updateBatteryName': ({ world, body }: Call) => {
    const name = String(body.name ?? body.batteryName ?? '').trim()
    // The most specific serial wins: a request with both packSn and bmuSn renames the pack.
    const sn = body.packSn ?? body.bmuSn ?? body.deviceSn
    // Names are stored by serial in the same map that renaming a device fills. A blank name
    // changes nothing and is answered with a false flag.
    if (name && sn) changes(world).names[sn] = name
    return { flag: Boolean(name && sn) }
  },
} satisfies Answers
