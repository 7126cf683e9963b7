import type { CurveItem } from '../../../components/charts/curves.ts'
import type { ChartRecords } from '../../../components/charts/points.ts'
import type { Values } from '../../../components/displayTable.ts'
import type { Period } from '../../../components/period.ts'
import { get, post } from '../../shell/calls.ts'
import { hubCall } from '../device/command.ts'
import { getBaseInfo, getDetail, type Hub } from './summary.ts'

export interface SubDevice {
  name: string
  sn: string
  type?: string
  thumbnailPicUrl?: string
  /** "ON" when it is switched on. */
  status?: string
  /** 0: the hub knows it, but the plant doesn't. */
  bindFlag?: number
}

export const priorities = ['high', 'medium', 'low'] as const
export type Loads = Record<(typeof priorities)[number], SubDevice[]>

export interface SubDevices {
  generateEleDevice?: SubDevice[] | null
  load?: { [priority in keyof Loads]?: SubDevice[] | null } | null
}

/** The cloud leaves out empty lists. */
export const loadsOf = (found?: SubDevices | null): Loads => ({
  high: found?.load?.high ?? [],
  medium: found?.load?.medium ?? [],
  low: found?.load?.low ?? [],
})

/** All devices of a hub: first those that generate, then the loads by priority. */
export const devicesOf = (found?: SubDevices | null) => [
  ...(found?.generateEleDevice ?? []),
  ...priorities.flatMap((priority) => loadsOf(found)[priority]),
]

/** What a search has found. */
export interface FoundDevice {
  sn: string
  model?: string
  port?: string
  thumbnailPicUrl?: string
  /** 2: a load that the hub must be told more about. */
  deviceType?: number
  firmware_update?: unknown
  /** What the firmware pages call its kind. */
  upgradeModelType?: number
  /** Only devices on the local network have one. */
  ipAddress?: string
  /** 1 is new, 0 belongs to the hub already. */
  isNew?: number
}

export type SearchParams =
  | {
      connectionType: 'RTU'
      serialPort: string
      deviceType: number
      baudrate: string
      startAddress: number
      number: number
    }
  | { connectionType: 'TCP'; deviceType: number; ipAddress: string }

/** Facts about a load that the hub can't find out by itself. */
export interface LoadInfo {
  loadType: number
  loadModel: string
  /** W */
  loadRatedPower: number
}

/** kW */
export interface ExportLimit {
  switchX: boolean | number
  value: number | string
  value_max: number
}

export interface DryContacts {
  /** 1 are the fixed modes of a grid operator, 2 the user's own. */
  type?: number
  data?: ({ key: number } & Values)[] | null
}

export interface HotSpot {
  /** Its name is hidden. */
  ssid: boolean
}

/** A part of the day as the hub has planned it. */
export interface StrategyPeriod {
  /** When it begins, "HH:mm". */
  time: string
  /** See `modes.ts`. */
  mode: number
  /** From when to when, in words. */
  timeFrame: string
  /** The hub's clock, "HH:mm"; only in the first period. */
  current_time?: string
}

type Switched = Record<'switchX', 0 | 1>

/** Settings that are only in the hub. It leaves out those that it doesn't have. */
export interface RemoteSettings {
  ssid?: Switched
  ct_set?: Switched & { value: number; switchGrid: 0 | 1 }
  pt_set?: Switched & { value: number | string }
  comm_loss_switch?: Switched
}

const path = '/helvan/v1/Tolmar'

const askStrategy = hubCall<StrategyPeriod[]>('GET', '/ai/getControlStrategy')

/** First the calls that the cloud answers, then those for the hub itself, which take its number first. */
export const hubApi = {
  getDetail,
  getBaseInfo,
  getSystemInfo: get<Values, Hub>(`${path}/systemInfo`),
  getSubDeviceInfo: get<SubDevices | null, Hub>(`${path}/device/deviceInfo`),
  deleteDevice: post<unknown, Hub & { deviceSnSet: string[] }>(`${path}/device/deleteDevice`),
  loadReprioritize: post<unknown, Hub & Loads>(`${path}/device/loadReprioritize`),

  manualAddDevice: post<{ devices?: FoundDevice[] } | null, Hub & SearchParams>(`${path}/device/manualAddDevice`),
  autoAddDevice: post<{ taskId: string }, Hub>(`${path}/device/autoAddDevice`),
  autoAddDeviceUp: post<{ devices?: FoundDevice[]; taskId?: string } | null, Hub & { taskId: string }>(
    `${path}/device/autoAddDeviceUp`,
  ),

  getExportControl: get<ExportLimit, Hub>(`${path}/strategy/getExportControl`),
  setExportControl: post<unknown, Hub & ExportLimit>(`${path}/strategy/setExportControl`),

  getTolmarAnalysisIndex: get<Record<string, CurveItem[]> | null, Hub>(
    '/helvan/v1/deviceEnergy/getTolmarAnalysisIndex',
  ),
  getTolmarYields: post<{ records?: ChartRecords } | null, Hub & Period & { curveCodeList: string[] }>(
    '/helvan/v1/deviceEnergy/getTolmarYields',
  ),

  getContact: hubCall<DryContacts>('GET', '/strategy/getContact'),
  setDryContact: hubCall<unknown, Required<DryContacts>>('POST', '/strategy/dryContact'),
  getHotSpot: hubCall<HotSpot>('GET', '/system/hotSpot'),
  setHotSpot: hubCall<unknown, HotSpot & Partial<Hub>>('POST', '/system/hotSpot', 10),
  /** `type` 1 only asks, 2 changes it. While the smart schedule is on (`ss_switch`), it can't be changed. */
  setWorkMode: hubCall<{ work_mode?: number; ss_switch?: boolean }, Hub & { type: 1 | 2; work_mode?: number }>(
    'POST',
    '/strategy/setWorkMode',
  ),
  /** Without a plan, the answer can be an empty object. */
  getControlStrategy: async (...asked: Parameters<typeof askStrategy>) => Object.values(await askStrategy(...asked)),
  addNetworkDevices: hubCall<unknown, { deviceSnSet: string[] }>('POST', '/device/addTCPdeviceagain'),
  setLoadInfo: hubCall<unknown, LoadInfo & { deviceSn: string }>('POST', '/device/loadInfo'),

  getRemoteSettings: hubCall<RemoteSettings>('GET', '/system/remoteSet'),
  setCT: hubCall<unknown, Hub & NonNullable<RemoteSettings['ct_set']>>('POST', '/system/setCT'),
  setPT: hubCall<unknown, Hub & NonNullable<RemoteSettings['pt_set']>>('POST', '/system/setPT'),
  setCommLoss: hubCall<unknown, Hub & Switched>('POST', '/system/commLossSwitch'),
  restoreFactorySetting: hubCall('POST', '/system/restoreFactorySetting'),
  removeData: hubCall('POST', '/system/removeData'),
  /** It takes the hub more than a minute to check how meter and CT are connected. */
  setPhaseAdjustment: hubCall('POST', '/system/phaseAdjustment', 100),
}
