import { post } from '../../../shell/calls.ts'

export interface PackRecord {
  /** "0" is the main box of the cluster, "-1" a place without a pack, any other the pack's number. */
  code: string
  runState?: number
  alarmState?: number
}

export interface DeviceRecord {
  /** One of the kinds in kinds.ts. */
  deviceType?: number
  registerNo?: string
  sn?: string
  name?: string
  deviceModel?: string | number
  alarm?: number
  values?: Record<string, number | string | null | undefined>
  clickable?: boolean
  /** What stands behind a group. */
  nextClickTree?: TopologyRecord[]
  /** Of a cabinet. */
  fireAlarm?: number | null
  air?: { deviceType?: number; alarm?: number; temp?: number; humidity?: number } | null
  /** Of a battery cluster. */
  refrigerationType?: number
  packs?: PackRecord[]
}

export interface TopologyRecord {
  data?: DeviceRecord
  /** Wins over `data`. */
  properties?: DeviceRecord
  children?: TopologyRecord[]
}

type Part<Name extends string, Value extends string> = {
  [key in Name]?: string
} & { deviceModel?: string | number; alarm?: number } & { [key in Value]?: number }

export interface CabinetDetail {
  meter?: Part<'meterName', 'meterPower'>
  pcs?: Part<'pcsName', 'activePower' | 'reactivePower'>
  cluster?: (Part<'clusterName' | 'sn', (typeof clusterValues)[number]> &
    Pick<DeviceRecord, 'refrigerationType' | 'packs'>)[]
}

export const clusterValues = [
  'soc',
  'voltage',
  'current',
  'maxCellVoltage',
  'minCellVoltage',
  'maxCellTemp',
  'minCellTemp',
] as const

export interface Cell {
  /** The pack's number, a hyphen, and the cell's own. */
  cellNo: string
  cellVoltage: number
  cellTemp: number
}

export interface TopologyInfo {
  registerNo: string
  sn: string
  deviceType: string
  deviceModel?: string
}
type One = Pick<DeviceRecord, 'registerNo' | 'sn'>

export const getTopology = post<TopologyRecord, TopologyInfo>('/mesh/app/v1/device/topology/tree')
export const getCabinet = post<CabinetDetail, One>('/mesh/app/v1/device/topology/cabinet')
export const getCells = post<Cell[], One>('/mesh/app/v1/device/topology/cells')
