import type { ChartRecords } from '../../../components/charts/points.ts'
import type { Values } from '../../../components/displayTable.ts'
import type { Period } from '../../../components/period.ts'
import type { Done } from '../../components/device/requests.ts'
import { post } from '../../shell/calls.ts'

interface Marked {
  alarmStatus?: number
  batteryHeating?: number
  lowerTemperature?: number
}

export interface Pack extends Marked {
  packSn: string
  packName?: string
  inverterSn?: string
  bmuSn?: string
  number?: number
}

/** A management unit (BMU) with its packs. */
export interface Unit extends Marked {
  port: number
  bmuSn?: string
  bmuName?: string
  inverterSn?: string
  onLineStatus?: number
  batteryVoltageType?: number
  number?: number
  /** 2 where its packs have pages of their own. */
  batteryFlag?: number
  nextNodes?: Pack[]
}

/** The batteries of an inverter, or a battery system with a serial number of its own. */
export interface Batteries {
  /** 3 is a battery system. */
  batterySource: number
  deviceSn: string
  inverterSn?: string
  batPortNumber?: number
  bmuNodes?: Unit[] | null
}

/** A unit, or one of its packs. */
export interface Part {
  deviceSn: string
  bmuSn: string
  packSn?: string
}

export const batteryViewApi = {
  structure: post<Batteries[] | null, { siteId: string; deviceSn: string }>('/helvan/v1/batteryView/structure'),
  systemInfo: post<Values, { deviceSn: string }>('/helvan/v1/batteryView/batterySysInfo'),
  bmuInfo: post<Values, Part>('/helvan/v1/batteryView/bmuInfo'),
  packInfo: post<Values, Part>('/helvan/v1/batteryView/packInfo'),
  energyCurve: post<{ records?: ChartRecords }, Part & Period>('/helvan/v1/batteryView/batteryEnergyCurve'),
  rename: post<Done, Part & { batteryName: string }>('/helvan/v1/batteryView/updateBatteryName'),
}
