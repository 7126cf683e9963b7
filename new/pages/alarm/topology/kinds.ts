/*
 * Maps a numeric device type to how the topology shows it: a fallback name, an icon, the values
 * worth showing and whether it opens. The table is fixed at load, while names stay message keys
 * and translated units stay functions, so words are looked up only when a tree is built. Lookups
 * go through kindOf, which has a fallback for unknown types.
 */
import {
  AirVent,
  BatteryMedium,
  Box,
  Cable,
  CircuitBoard,
  Droplets,
  EvCharger,
  Factory,
  Flame,
  Gauge,
  Network,
  Server,
  Zap,
} from '@lucide/vue'
import type { Component } from 'vue'
import { t } from '../../../../base/words.ts'

interface Kind {
  /** For devices without a name of their own: a message key. */
  name: string
  icon: Component
  /** The values that the tree shows, with their units. */
  values?: [key: string, unit: string | (() => string)][]
  /** A tap on the device shows what is inside it. */
  opens?: boolean
}

/**
 * Shared by single chargers (4) and groups of them (-4). It lists total power and gunPower1 to
 * gunPower6; treeOf drops the keys that a device doesn't report, so a charger with two connectors
 * shows just those two.
 */
const charger: Kind = {
  name: 'config.chargStation',
  icon: EvCharger,
  values: [
    ['power', 'kW'],
    ...[1, 2, 3, 4, 5, 6].map((num): [string, () => string] => [
      `gunPower${num}`,
      () => `kW[${t('systemOverview.gun', { num })}]`,
    ]),
  ],
}

const other: Kind = { name: 'equipment.emsDetails.otherSystem', icon: Box, values: [['power', 'kW']] }

/**
 * The order of `values` here is the order on screen, whatever order the device reports them in.
 */
const kinds: Record<number, Kind> = {
  100: { name: 'equipment.ems', icon: Network },
  1: {
    name: 'equipment.emsDetails.pcs',
    icon: Zap,
    values: [
      ['activePower', 'kW'],
      ['reactivePower', 'kVar'],
    ],
  },
  2: {
    name: 'equipment.emsDetails.battery',
    icon: BatteryMedium,
    values: [
      ['soc', '%'],
      ['voltage', 'V'],
      ['current', 'A'],
    ],
    opens: true,
  },
  3: { name: 'equipment.emsDetails.meter', icon: Gauge, values: [['meterPower', 'kW']] },
  4: charger,
  [-4]: charger,
  5: { name: 'config.ioModule', icon: Cable },
  6: {
    name: 'equipment.emsDetails.rack',
    icon: Server,
    values: [
      ['activePower', 'kW'],
      ['soc', '%'],
    ],
    opens: true,
  },
  7: { ...other, name: 'unit.usage', icon: Factory },
  8: { name: 'equipment.emsDetails.bms', icon: CircuitBoard, values: [['soc', '%']] },
  501: { name: 'equipment.emsDetails.airConditioner', icon: AirVent },
  502: { name: 'equipment.emsDetails.fireSafety', icon: Flame },
  503: { name: 'config.liquidCooling', icon: Droplets },
}

/**
 * A missing type becomes NaN, which matches no key, so it gets `other` just like an unknown
 * number.
 */
export const kindOf = (deviceType?: number) => kinds[Number(deviceType)] ?? other
