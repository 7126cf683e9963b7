import { get, post } from '../../shell/calls.ts'

/** Somebody who looks after plants. */
export interface ServiceFirm {
  firmName: string
  certificationLevel?: number
  telphone?: string
  /** Of the country, without its plus. */
  zoneCode?: string
  address?: string
  latitude?: number
  longitude?: number
  /** In kilometres from the plant. */
  distance?: number | string
  email?: string
}

interface Firms {
  siteServiceList: ServiceFirm[] | null
  nearbyServiceList: ServiceFirm[] | null
}

export const getAfterSaleBusiness = post<Firms, { siteId: string }>('/helvan/v1/afterMarket/getAfterSaleBusiness')

/** Where the user is: 2 is abroad. Some clouds answer with a record that holds the number. */
export const getLocation = get<number | { code?: number } | null>('/helvan/v1/sys/location')
