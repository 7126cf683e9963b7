import { reactive } from 'vue'
import { getCurrentparam } from '../shell/address.ts'
import type { Fields } from '../shell/request.ts'
import { get, post, upload, type How } from '../shell/requests.ts'
import type { OptionItem } from './names.ts'

export interface DictionaryRow {
  /** The text, in the language that was asked for. */
  code: string
  value: string
  remark?: string
  conversion?: string
}

export interface Paged<Row> {
  records: Row[]
  current?: number
  pages?: number
  total?: number
}

export interface Site {
  siteId: string
  siteName: string
}

export interface Country {
  countryCode: string
  countryName: string
}

const lang = () => ({ lang: getCurrentparam('lang') })

export const getDictionary = post<DictionaryRow[]>('/helvan/v1/sys/dictory', { page: ['lang'] })

const queryDictionaries = post<Record<string, DictionaryRow[]>>('/helvan/v1/sys/queryDicByDictStrings')

/** Several dictionaries at once, each under its code. */
export const getDictByCodes = (codes: string[] = [], how?: How) =>
  queryDictionaries({ ...lang(), dictCode: codes.join(',') }, how)

export const dictionaryOptions = (rows: DictionaryRow[] = []): OptionItem[] =>
  rows.map(({ code, value }) => ({ label: code, value }))

export const getCountryList = post<Country[]>('/mesh/app/v2/country/list')

const querySites = post<Paged<Site>>('/helvan/v1/overview/siteList')

/** All sites of the user come in one page. */
export const getSiteList = (how?: How) => querySites({ pageNo: 1, pageSize: 99999 }, how)

export const getLocation = get<unknown>('/helvan/v1/sys/location')

const isCommercial = () => getCurrentparam('appType') === '4'

/** Tickets of commercial systems are a platform of their own; without a number the request layer chooses. */
const ticket = { headers: (): Fields => (isCommercial() ? { platform: 2 } : {}) }

export const feedbackApi = {
  getFeedbackList: post<Paged<Fields>>('/helvan/v1/afterSale/ticketList', ticket),
  getTicketDetail: post<Fields>('/helvan/v1/afterSale/ticketInfo', ticket),
  createTicket: post<unknown>('/helvan/v1/afterSale/createTicket', ticket),
  updateTicket: post<unknown>('/helvan/v1/afterSale/updateTicket', ticket),
  queryCountryList: post<{ enName: string; countryCode: string }[]>('/helvan/v1/area/queryIdcByArea', ticket),
  uploadImage: upload<unknown>('/helvan/v1/afterSale/upload', {
    headers: () => ({ platform: isCommercial() ? 2 : 1 }),
  }),
  /** The devices that a ticket can be about: of one category, or else of the app's own kind. */
  getUserDevice: (fields: Fields, category?: number, chosen?: boolean) =>
    relatedDevices(fields, { headers: category === 1 || (!chosen && isCommercial()) ? { platform: 2 } : {} }),
  getUserInfo: get<Fields>('/helvan/v1/user/userInfo'),
}

const relatedDevices = post<Paged<{ deviceName: string; sn: string; wsn: string }>>(
  '/helvan/v1/devAccess/relatedDevice',
)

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

/** Devices that one page chooses and another one uses, and the kinds that a warranty can be for. */
export const deviceStore = reactive({
  device: [] as OptionItem[],
  warrantyDeviceTypeList: [] as WarrantyDeviceType[],
  warrantyDeviceModelList: [] as WarrantyDeviceModel[],
  async setWarrantyList(businessType: number) {
    this.warrantyDeviceTypeList = (await warrantyApi.getDeviceType({ businessType })).list
  },
  async setWarrantyDeviceModel(businessType: number, typeId: string) {
    this.warrantyDeviceModelList = (await warrantyApi.getDeviceModel({ typeId, businessType })).list
  },
})
