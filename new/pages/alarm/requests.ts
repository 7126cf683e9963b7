import type { Paged } from '../../../components/paging.ts'
import { getCurrentparam } from '../../shell/address.ts'
import { get, post } from '../../shell/calls.ts'

export interface AlarmRecord {
  id: string
  errorMessage: string
  errorLevel: 1 | 2 | 3
  errorCode: string
  siteName: string
  /** Of the device. `messages.ts` has its name. */
  category: number
  deviceType: number
  deviceSn: string
  wsn: string
  reportTime: string
  recoveryTime: string
  /** 1 while it lasts, 0 when it is over. */
  alarmStatus: 0 | 1
}

export interface AlarmDetail extends AlarmRecord {
  cause?: string | null
  suggestion?: string | null
  /** Only commercial systems have one. Their devices are shown as a tree. */
  registerNo?: string
  deviceModel?: string
}

export interface AlarmFilter {
  startTime: string
  endTime: string
  errorLevel: AlarmRecord['errorLevel'] | ''
}

interface AlarmQuery extends AlarmFilter {
  /** All sites without it. */
  siteId?: string
  alarmStatus: AlarmRecord['alarmStatus']
  keyword?: string
  pageNo: number
  pageSize: number
}

type Id = Pick<AlarmRecord, 'id'>

export const getAlarmData = post<Paged<AlarmRecord>, AlarmQuery>('/helvan/v1/alarmRecord/page')
export const getAlarmDetail = post<AlarmDetail, Id>('/mesh/app/v1/alarm/getAlarmDetails')
export const getAlarmState = get<AlarmRecord['alarmStatus'], Id>('/helvan/v1/alarmRecord/getAlarmStatus')

/** The page of the device that the alarm comes from, when there is one. Its query names the site: the list can hold all. */
export const checkAlarmDetailRedirect = post<{ path?: string; query?: Record<string, string> }, Id>(
  '/mesh/app/v1/alarm/checkAlarmDetailRedirect',
)

const handleAlarm = post<unknown, AlarmRecord>('/helvan/v1/alarmRecord/dealAlarmToHistory')
const handleEssAlarm = post<unknown, AlarmRecord>('/ess/app/v1/alarmCenter/alarm/removeAlarm')

/** Moves an alarm to the history. Those of commercial systems are kept by another service. */
export const eliminate = (alarm: AlarmRecord) =>
  (getCurrentparam('appType') === '4' ? handleEssAlarm : handleAlarm)(alarm)
