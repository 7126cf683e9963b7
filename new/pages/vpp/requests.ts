/*
 * Makes the table of requests behind the pages of a power plant: where to find one, how to enrol a
 * site, and its events. `post` turns a path into a function that sends its fields and resolves
 * with the reply's result; `call` does the same below the configured prefix. The interfaces leave
 * nearly all fields optional and let most replies be null, so a page has to cope with gaps.
 */
import { settings } from '../../../base/settings.ts'
import { post } from '../../shell/calls.ts'

/** kWh of its batteries, and kW of its roof. */
export interface VppSiteInfo {
  nation?: string
  /**
   * May come as text, so convert it before adding: '5' + 1 gives '51'.
   */
  batteryCapacity?: number | string
  photovoltaicPower?: number | string
}

export interface VppOffer {
  /**
   * Either type may come, and 7 === '7' is false: compare ids as text.
   */
  vppId: string | number
  vppName?: string
  vppLogoPath?: string
  details?: string
}

export interface VppEnrolment extends VppOffer {
  postalCode?: string
  programId?: string | number
  enrollStatus?: string
}

/** What a program wants to know beside what all of them ask. */
interface ProgramField {
  name: string
  label: string
  type: string
  hint?: string
}

export interface VppProgram {
  id: string | number
  name?: string
  description?: string
  /** Numbers of months. */
  participationMonths?: number[] | null
  earningsForSiteUpfront?: number | null
  earningsForSiteYearly?: number | null
  enrollmentsForm?: ProgramField[] | null
  /** When the site enrolled. */
  createdAt?: string | null
  updatedAt?: string | null
}

export interface VppEvent {
  eventId: string | number
  deviceId?: string | number
  startTime?: string
  endTime?: string
  eventStatus?: string
  isParticipation?: boolean
  commandInfoList?: { startTime?: string; sn?: string; opmod?: string }[]
}

/** A site, and the power plant that it is in or looks at. */
export interface About {
  siteId: string
  vppId: string | number
}

/**
 * One page of a list. `records` may be missing, which isn't the same as an empty array.
 */
interface Rows<Row> {
  records?: Row[]
}

/**
 * The path is put together once, when this module loads, so `settings.vppPrefix` must be set by
 * then. '/info/page' becomes the prefix followed by '/vpp/info/page'.
 */
const call = <Reply, Sent extends object>(path: string) => post<Reply, Sent>(`${settings.vppPrefix}/vpp${path}`)

/**
 * No entry names `page` or `needs`, so nothing is taken from the page's address and nothing is
 * checked before sending: the caller has to pass `siteId` and `vppId` itself.
 */
export const vppApi = {
  getStation: post<VppSiteInfo | null, { businessType: string; stationId: string }>('/mesh/app/v2/station/get'),
  getVPPpage: call<Rows<VppOffer> | null, { pageSize: number; pageNo: number; nation?: string }>('/info/page'),
  getEnrolledVpp: call<Partial<VppEnrolment> | null, { siteId: string }>('/user/site/getEnrolledVpp'),
  getProgramList: call<VppProgram[] | null, { vppId: string | number; zipCode: string } & Record<string, unknown>>(
    '/info/program/getProgramList',
  ),
  getProgramDetail: call<VppProgram | null, About & { id?: string | number }>('/info/program/getProgramDetail'),
  enrollVpp: call<unknown, About & Record<string, unknown>>('/user/site/enrollVpp'),
  deleteUnEnrollVpp: call<unknown, About>('/user/site/unEnrollVpp'),
  getActiveEvent: call<Rows<VppEvent> | null, About>('/user/event/active/page'),
  getScheduleEvent: call<Rows<VppEvent> | null, About>('/user/event/schedule/page'),
  getHistoryList: call<Rows<VppEvent> | null, About>('/user/event/history/page'),
  getParticipate: call<unknown, About & Pick<VppEvent, 'deviceId' | 'eventId'> & { participating: boolean }>(
    '/user/event/participate',
  ),
  getInverterInfo: post('/helvan/v1/devInverter/getInverterInfo'),
}
