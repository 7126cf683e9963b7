/*
 * Answers questions about the three battery packs with values computed from the world's clock and
 * the number of the pack. Both readings go through about, which picks the pack from the request
 * and wraps each value in an object. Nothing is stored, so the same moment gives the same charge
 * to both commands.
 */
import { clusterFaults } from '../../../new/components/battery/faults.ts'
import { cellsOf, extremes } from '../../home/cells.ts'
import { drift } from '../../home/chance.ts'
import { round } from '../../home/periods.ts'
import type { World } from '../../types.ts'
import { type Command, type Operations, yes } from '../operation.ts'

const valued = (fields: Record<string, unknown>) =>
  Object.fromEntries(Object.entries(fields).map(([name, value]) => [name, { value }]))

const count = 3
/** The last pack is colder than the others, and its cells differ more. */
const isCold = (index: number) => index === count

const indexOf = ({ fields }: Command) => Number(JSON.parse(fields.data ?? '{}').clusterIndex ?? 1)
const hours = (world: World) => world.now().getTime() / 3_600_000
/**
 * In percent. The drift is the same for all packs, so pack 3 stays two points above pack 1. Where
 * it is 0, pack 2 has 64, and its voltage below is 740 + 32 = 772.
 */
const charge = (world: World, index: number) => 62 + index + 8 * drift(40, hours(world) / 4)

function cluster({ world }: Command, index: number) {
  const soc = round(charge(world, index), 1)
  return {
    batType: 163,
    runningStatus: 4,
    sn: `BMU00040${index}`,
    batteryVersion: '2.04',
    moduleInfoVersion: '1.12',
    hmiVersion: '1.03',
    faultCode: clusterFaults.map((name) => Number(isCold(index) && name.endsWith('UCellDiff_1'))),
    faultLevel: Number(isCold(index)),
    soc,
    remainPower: round(2.33 * soc, 1),
    balancedDays: 12,
    soh: 99,
    curr: round(14 + 2 * drift(41, hours(world) * 6), 1),
    voltage: round(740 + soc / 2, 1),
    chargingLimit: isCold(index) ? 80 : 140,
    dischargingLimit: 140,
  }
}

/**
 * The cells are made from the same charge that the cluster reports, here as a share of 1, so the
 * two answers fit together.
 */
function pack({ world }: Command, index: number) {
  const cells = cellsOf(40 + index, hours(world), charge(world, index) / 100, isCold(index) ? 11 : 24)
  const { maxVoltage, minVoltage, maxTemperature, minTemperature } = extremes(cells)
  return {
    packUCellMax: maxVoltage,
    packUCellMin: minVoltage,
    packTempMax: maxTemperature,
    packTempMin: minTemperature,
  }
}

/**
 * A request without an index means pack 1. An index above 3 gives an empty object, not an error.
 */
const about = (tell: (command: Command, index: number) => Record<string, unknown>) => (command: Command) =>
  indexOf(command) > count ? {} : valued(tell(command, indexOf(command)))

export default {
  getBatteryClusterInfo: about(cluster),
  getBatteryPackInfo: about(pack),
  // Accepted without effect: the reported batteryVersion stays the same.
  updateFirmware: () => yes,
} satisfies Operations
