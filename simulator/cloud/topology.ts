/*
 * Describes the joinery's devices as a tree and gives the details of a cabinet and of its battery
 * cells. Nothing is stored: each call takes the present moment through `now`, and `cluster`
 * derives the cells from it. The site is measured as a whole, so the cabinets share its power
 * equally and have the same state of charge, differing only in their cells. A cabinet or cluster
 * is recognised by the number within its serial.
 */
import { cellsOf, extremes } from '../home/cells.ts'
import { dayOf, exactDay } from '../home/days.ts'
import { sides } from '../home/energy.ts'
import { measured } from '../home/measures.ts'
import { kW, round } from '../home/periods.ts'
import { readSerial, serial, works } from '../home/sites.ts'
import { alarmsAt, stateOf } from '../home/asked.ts'
import type { Answers, World } from '../types.ts'

/*
 * The devices of the joinery as a tree. Kinds of `deviceType`: 100 the energy manager, 6 a storage cabinet,
 * 1 its inverter, 2 a battery cluster, 3 a meter, 4 an EV charger (-4 a group of them), 7 the loads.
 */
const registerNo = serial('dongle', works)
const cabinets = [1, 2]
const packs = 4
const cellsPerPack = 16

/**
 * `time` is the day with its fraction, counted in hours. Both the raw `moment` and the `flows` by
 * side are handed on, because charging the cars is read from the raw flows.
 */
function now(world: World) {
  const { energy, now } = stateOf(world, works)
  const moment = energy.at(now)
  const time = 24 * exactDay(now)
  return { moment, time, flows: sides(moment.flows), values: measured(works, moment, dayOf(now)) }
}

function cluster(world: World, cabinet: number) {
  const { values, time } = now(world)
  // Each pack gets a number of its own, such as 203 for index 3 in cabinet 2, so no two packs
  // share one. The charge goes in as a fraction, 55 % as 0.55. Four packs of 16 make 64 cells,
  // which `cells` labels from '1-1' to '4-16'.
  const cells = Array.from({ length: packs }, (_, pack) =>
    cellsOf(cabinet * 100 + pack, time, values.batterySoc! / 100, values.batteryTemperature!, cellsPerPack),
  )
  // The extremes are taken over all packs of the cluster, so the list of lists is flattened first.
  return { cells, range: extremes(cells.flat()), voltage: values.batteryVoltage!, values }
}

export default {
  /** Sends `registerNo`, `sn`, `deviceType`, `deviceModel`. */
  'POST /mesh/app/v1/device/topology/tree': ({ world }) => {
    const { flows, moment } = now(world)
    // Keeps only alarms with a status that isn't 0, so settled ones don't mark a device.
    const alarms = alarmsAt(world, works).filter(({ alarmStatus }) => alarmStatus)
    const alarm = (sn: string) => (alarms.some(({ deviceSn }) => deviceSn === sn) ? 1 : 0)
    // Makes a node without children. Nodes that have some spread this one and set `children` after
    // it, an order that matters because the later value wins.
    const device = (deviceType: number, name: string, sn: string, values: object, more: object = {}) => ({
      data: { registerNo, deviceType, name, sn, deviceModel: 1, alarm: alarm(sn), values, ...more },
      children: [],
    })
    // The first charger carries all the charging and the others show 0, so they add up to their
    // group. The workshop shows the home side without the charging, which would otherwise be
    // counted twice: 12 with 7 for the cars leaves 5.
    const charging = kW(moment.flows.charger)
    return {
      ...device(100, 'Energy manager', registerNo, {}),
      children: [
        device(3, 'Grid meter', serial('meter', works), { meterPower: kW(-flows.grid) }),
        ...cabinets.map((n) =>
          device(
            6,
            `Cabinet ${n}`,
            serial('pcs', works, n),
            { activePower: kW(flows.inverter / cabinets.length), soc: round(cluster(world, n).values.batterySoc!, 1) },
            { fireAlarm: 1, air: { alarm: 1, temp: 23.5, humidity: 41 } },
          ),
        ),
        {
          ...device(-4, 'EV chargers', '', { power: charging }, { clickable: true }),
          children: [1, 2, 3].map((n) =>
            device(4, `Charger ${n}`, serial('charger', works, n), { power: n === 1 ? charging : 0 }),
          ),
        },
        device(7, 'Workshop', '', { power: kW(flows.home - moment.flows.charger) }),
      ],
    }
  },

  /** Sends the `sn` of a cabinet. */
  'POST /mesh/app/v1/device/topology/cabinet': ({ world, body }) => {
    // A serial that can't be read falls back to cabinet 1 instead of being refused.
    const cabinet = readSerial(String(body.sn))?.which ?? 1
    const { flows } = now(world)
    const { range, voltage, values } = cluster(world, cabinet)
    // The meter and the inverter of a cabinet show the same share: of 10 in total, each of the two
    // cabinets has 5. The current follows from the battery's share and the voltage, so 8000 / 2 /
    // 400 gives 10.
    const activePower = kW(flows.inverter / cabinets.length)
    return {
      meter: { deviceModel: 1, meterName: `Meter ${cabinet}`, meterPower: activePower },
      pcs: { deviceModel: 3, pcsName: `Inverter ${cabinet}`, activePower, reactivePower: round(activePower * 0.02) },
      cluster: [
        {
          sn: serial('cluster', works, cabinet),
          clusterName: '',
          soc: values.batterySoc,
          voltage,
          current: round(flows.battery / cabinets.length / voltage, 1),
          maxCellVoltage: range.maxVoltage,
          minCellVoltage: range.minVoltage,
          maxCellTemp: range.maxTemperature,
          minCellTemp: range.minTemperature,
          refrigerationType: 1,
          // The main box stands first.
          packs: [
            { code: '0' },
            ...Array.from({ length: packs }, (_, n) => ({ code: String(n + 1), runState: 1, alarmState: 0 })),
          ],
        },
      ],
    }
  },

  /** The cells of a cluster, by its `sn`. */
  'POST /mesh/app/v1/device/topology/cells': ({ world, body }) =>
    cluster(world, readSerial(String(body.sn))?.which ?? 1).cells.flatMap((cells, pack) =>
      cells.map(({ voltage, temperature }, n) => ({
        cellNo: `${pack + 1}-${n + 1}`,
        cellVoltage: voltage,
        cellTemp: temperature,
      })),
    ),
} satisfies Answers
