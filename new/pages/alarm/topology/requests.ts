import type { Values } from '../../../../components/displayTable.ts'
import { post } from '../../../shell/calls.ts'

export interface PackRecord {
  /** The pack's number, "0" for the cluster's main box, or "-1" for an empty place. */
  code: string
  runState?: number | null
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
  values?: Values
  clickable?: boolean
  /** The members of a group. */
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

/** The devices in a cabinet, each with its name, its state and its live values. */
export interface CabinetDetail {
  meter?: Values
  pcs?: Values
  cluster?: Values[]
}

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
