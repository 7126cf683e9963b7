import type { DictionaryRow } from '../../components/requests.ts'
import { post } from '../../shell/calls.ts'

/** An alert about something that lasts for some hours. It is sent only between two times of the day. */
export interface WindowAlert {
  switchFlag: boolean
  startTime: string
  endTime: string
  /** How many hours it must last. */
  hour: number | ''
}

export interface LowBatteryAlert {
  switchFlag: boolean
  /** Hours where the sign is 1, else days. */
  day: number
  batterySocVersionSign: 0 | 1
}

export interface Subscription {
  emailList: string[]
  siteIdList: (string | number)[]
  /** 1 for leaving the grid, 2 for coming back to it, 3 for both. */
  offlineAlert: { switchFlag: boolean; type: number }
}

/** Of commercial plants. */
export interface CommercialSubscription extends Subscription {
  alarmAlert: { switchFlag: boolean; emergencyAlarmDailyLimit: string; emergencyAlarmDailyFrequency: string }
}

/** Of homes. */
export interface EmailSubscription extends Subscription {
  moduleOfflineAlert: WindowAlert
  generateElectricityErrorAlert: WindowAlert
  lowBatteryAlert: LowBatteryAlert
}

interface EmailSite {
  siteId: string | number
  siteName: string
  loginName: string
}

export type DurationRow = DictionaryRow & { label?: string }

const info = <Kept>() => post<Partial<Kept> | null, { businessType: number }>('/helvan/v1/emailSubscription/info')
export const getEmailSubscription = info<EmailSubscription>()
export const getCommercialSubscription = info<CommercialSubscription>()
export const saveEmailSubscription = post<boolean, Subscription & { businessType: number }>(
  '/helvan/v1/emailSubscription/save',
)

/** The homes and the commercial plants that an installer can choose. */
export const getSites = post<EmailSite[]>('/helvan/v1/emailSubscription/siteList')
export const getStations = post<EmailSite[]>('/helvan/v1/emailSubscription/stationList')
