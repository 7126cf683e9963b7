import type { Paged } from '../../../components/paging.ts'
import { post } from '../../shell/calls.ts'
import type { Fields } from '../../shell/cloud.ts'

interface About {
  /** 1 for homes, 4 for commercial and industrial plants. */
  businessType: number
}

export interface WarrantyRecord {
  deviceType: number
  deviceTypeName: string
  auditStatus: number
  onlineStatus: number
  /** Where this one is missing, `olSn` counts. */
  sn?: string
  olSn?: string
  registerNo?: string
  olRegisterNo?: string
  stationName: string
  startTime: string
  endTime: string
  deviceModelName: string
  /** What a system or cabinet is made of. */
  internalDataList?: WarrantyRecord[]
}

/** What can be changed of a warranty; the rest goes back as it came. */
export interface WarrantyEditInfo extends Fields {
  countryCode?: string
  batterySnList?: string[] | null
  biSnList?: string[] | null
  delayCode?: string
  saleCode?: string
}

interface WarrantyDevice extends About {
  deviceType: number
  sn: string
}

interface DeviceType {
  deviceTypeCode: number | string
  deviceTypeName: string
  typeId?: number | string
}

interface DeviceModel {
  deviceModelCode: number | string
  deviceModelName: string
}

export interface Country {
  countryCode: string
  countryName: string
}

export const warrantyApi = {
  getWarrantyList: post<Paged<WarrantyRecord>, Fields & About>('/mesh/app/v1/warranty/list'),
  getDeviceType: post<{ list: DeviceType[] }, About>('/mesh/app/v1/warranty/deviceType/listByBusinessType'),
  getDeviceModel: post<{ list: DeviceModel[] }, About & { typeId: number }>(
    '/mesh/app/v1/warranty/deviceModel/listByBusinessType',
  ),
  getEditInfo: post<WarrantyEditInfo, WarrantyDevice>('/mesh/app/v1/warranty/getWarrantyDeviceInfo'),
  updateWarranty: post<unknown, WarrantyDevice & WarrantyEditInfo>('/mesh/app/v1/warranty/updateWarranty'),
}

export const getCountryList = post<Country[], About>('/mesh/app/v2/country/list')
