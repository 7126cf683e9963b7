/*
 * Turns the topology records of the server into nodes ready to draw, with names, values and units
 * already translated. treeOf does this recursively, after folding charger groups and merging each
 * record's two sources of data. cabinetTree shapes a cabinet's details into the same kind of
 * record, so they can go through treeOf too. newest searches finished trees for fresh values of an
 * opened device, and environmentOf describes fire protection and cooling, which stand beside the
 * tree.
 */
import { twoDigits } from '../../../../base/digits.ts'
import { t } from '../../../../base/words.ts'
import { valueTrans } from '../../../../components/format.ts'
import { getTempUnit } from '../../../components/temperature.ts'
import { kindOf } from './kinds.ts'
import { degrees } from './packs.ts'
import type { CabinetDetail, DeviceRecord, TopologyRecord } from './requests.ts'

export interface TopologyNode {
  /** A node without a device is only a line to its children. */
  device?: DeviceRecord
  name: string
  clickable: boolean
  /** A value that isn't known is "--". */
  values: { value: string | number; unit: string }[]
  children: TopologyNode[]
}

/**
 * An empty object counts as no device, just like null.
 */
const filled = (device?: DeviceRecord | null) => Object.keys(device ?? {}).length > 0

/** Turns a group of chargers into one device, whose tap shows its members. */
function grouped({ data, properties, ...record }: TopologyRecord): Required<Omit<TopologyRecord, 'properties'>> {
  const children = record.children ?? []
  // Spreading `properties` last lets them win key by key. `values` is replaced as a whole, not
  // merged.
  const device: DeviceRecord = { ...data, ...properties }
  // A group whose members were already moved is left alone, so opening it shows them as children
  // instead of folding them away again.
  if (device.deviceType !== -4 || !children.length || device.nextClickTree) return { data: device, children }
  return { data: { ...device, nextClickTree: children }, children: [] }
}

/**
 * Callers leave `root` out; the recursion passes false, since the top device is the one already on
 * view and must not open itself. A device's own `clickable` beats the default of its kind. Values
 * absent from the device are skipped, while null ones become "--". Children with neither data nor
 * children of their own are dropped.
 */
export function treeOf(record: TopologyRecord, root = true): TopologyNode {
  const { data: device, children } = grouped(record)
  const kind = kindOf(device.deviceType)
  // Stays undefined without a nextClickTree, and 0 for an empty one; either way no count follows
  // the name.
  const members = device.nextClickTree?.length
  return {
    device: filled(device) ? device : undefined,
    name: `${device.name || t(kind.name)}${members ? ` (${members})` : ''}`,
    clickable: !root && (device.clickable ?? kind.opens ?? false),
    values: (kind.values ?? [])
      .filter(([key]) => device.values?.[key] !== undefined)
      .map(([key, unit]) => ({
        value: valueTrans(device.values![key] ?? '--').value,
        unit: typeof unit === 'string' ? unit : unit(),
      })),
    children: children
      .filter((child) => filled(child.data) || child.children?.length)
      .map((child) => treeOf(child, false)),
  }
}

/**
 * Lists a node and everything below it. Members held in nextClickTree are not nodes here, so
 * newest doesn't find them.
 */
const nodesOf = (node: TopologyNode): TopologyNode[] => [node, ...node.children.flatMap(nodesOf)]

/** A device that was opened, with the values that it has by now. It keeps its own where these trees don't tell it apart. */
export function newest(device: DeviceRecord, trees: TopologyNode[]): DeviceRecord {
  // Missing parts join as empty text: type 6 with serial "C2" and no name gives "6,C2,".
  const idOf = ({ deviceType, sn, name }: DeviceRecord) => [deviceType, sn, name].join()
  const found = trees.flatMap(nodesOf).filter((node) => node.device && idOf(node.device) === idOf(device))
  return (found.length === 1 && found[0]!.device) || device
}

/** The devices in a storage cabinet, as a tree like that of the whole system. */
export function cabinetTree(cabinet: DeviceRecord, detail: CabinetDetail | null): TopologyRecord {
  const { registerNo } = cabinet
  const { meter, pcs, cluster } = detail ?? {}
  // A meter or PCS without a deviceModel becomes false and is filtered out below. Both get the
  // fixed serial "1", as there is at most one of each.
  const devices: (DeviceRecord | false)[] = [
    meter?.deviceModel != null && { ...meter, deviceType: 3, sn: '1', name: meter.meterName, values: meter },
    pcs?.deviceModel != null && { ...pcs, deviceType: 1, sn: '1', name: pcs.pcsName, values: pcs },
    ...(cluster ?? []).map((one, index) => ({
      ...one,
      deviceType: 2,
      name: one.clusterName || `${t('equipment.emsDetails.battery')} ${twoDigits(index + 1)}`,
      values: one,
    })),
  ]
  // The cabinet's registerNo is written last, so it overrides one that a device brings along.
  return { data: cabinet, children: devices.flatMap((data) => (data ? [{ data: { ...data, registerNo } }] : [])) }
}

/**
 * The position is the status number, taken modulo 3 below.
 */
const environmentStates = [
  { type: 'normal', name: 'status.offline' },
  { type: 'success', name: 'runState.normal' },
  { type: 'danger', name: 'runState.alarming' },
] as const

/** Fire protection and cooling of a cabinet. */
export function environmentOf({ fireAlarm, air }: DeviceRecord) {
  // A missing status counts as 0, offline. Higher numbers wrap around: 4 becomes 1, normal.
  const entry = (deviceType: number, status = 0, rows: { name: string; value: string }[] = []) => ({
    ...kindOf(deviceType),
    state: environmentStates[status % 3]!,
    rows,
  })
  // Only null and undefined turn into "--"; a reading of 0 is shown.
  const shown = (value: unknown, unit: string) => `${value ?? '--'} ${unit}`
  return [
    ...(fireAlarm != null ? [entry(502, fireAlarm)] : []),
    ...(air
      ? [
          entry(air.deviceType === 503 ? 503 : 501, air.alarm, [
            {
              name: 'equipment.emsDetails.ambientTemperature',
              value: shown(air.temp === undefined ? undefined : degrees(air.temp), getTempUnit()),
            },
            { name: 'equipment.emsDetails.environmentHumidity', value: shown(valueTrans(air.humidity).value, '%RH') },
          ]),
        ]
      : []),
  ]
}
