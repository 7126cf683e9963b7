import type { OptionItem } from '../../../components/names.ts'
import { post } from '../../shell/calls.ts'

export interface TimePrice {
  timeStart: string
  timeEnd: string
  price: number | ''
}

export interface DatePrices {
  dateStart: string
  dateEnd: string
  data: TimePrice[]
}

/** The prices of a site as the cloud keeps them; which field belongs to which side stands in sides.ts. */
export interface EpriceSetting {
  siteId?: string
  currencyCode?: string
  businessCode?: string
  businessMessage?: string
  [field: string]: unknown
}

export interface Provider {
  apiType: string
  apiName: string
  logoUrl?: string
  areaList?: OptionItem[]
  productList?: OptionItem[]
}

/** The providers whose prices can be taken over. */
export type Offers = { apiList?: Provider[] | null } | null

const site = { page: ['siteId'] }

export const epriceApi = {
  getEprice: post<EpriceSetting | null>('/helvan/v1/elecPrice/getEprice', site),
  editEprice: post<{ touChangeFlag?: boolean } | null, EpriceSetting>('/helvan/v1/elecPrice/editEprice', site),
  isAutomaticElectricity: post<Offers>('/helvan/v1/elecPrice/isAutomaticElectricity', site),
  deletePrice: post('/helvan/v1/elecPrice/deletePrice', site),
}
