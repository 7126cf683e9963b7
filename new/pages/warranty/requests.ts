import { reactive } from 'vue'
import type { Paged } from '../../../components/paging.ts'
import type { Fields } from '../../shell/cloud.ts'
import { post } from '../../shell/calls.ts'

export interface Country {
  countryCode: string
  countryName: string
}

export const getCountryList = post<Country[]>('/mesh/app/v2/country/list')

export interface WarrantyDeviceType {
  deviceTypeCode: string
  deviceTypeName: string
  typeId?: string
}

export interface WarrantyDeviceModel {
  deviceModelCode: string
  deviceModelName: string
}

export const warrantyApi = {
  getWarrantyList: post<Paged<Fields>>('/mesh/app/v1/warranty/list'),
  getDeviceType: post<{ list: WarrantyDeviceType[] }>('/mesh/app/v1/warranty/deviceType/listByBusinessType'),
  getDeviceModel: post<{ list: WarrantyDeviceModel[] }>('/mesh/app/v1/warranty/deviceModel/listByBusinessType'),
  getEditInfo: post<Fields>('/mesh/app/v1/warranty/getWarrantyDeviceInfo'),
  updateWarranty: post<unknown>('/mesh/app/v1/warranty/updateWarranty'),
}

/** What a warranty can be for. */
export const deviceStore = reactive({
  warrantyDeviceTypeList: [] as WarrantyDeviceType[],
  warrantyDeviceModelList: [] as WarrantyDeviceModel[],
  async setWarrantyList(businessType: number) {
    this.warrantyDeviceTypeList = (await warrantyApi.getDeviceType({ businessType })).list
  },
  async setWarrantyDeviceModel(businessType: number, typeId: string) {
    this.warrantyDeviceModelList = (await warrantyApi.getDeviceModel({ typeId, businessType })).list
  },
})
