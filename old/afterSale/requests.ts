/*
 * Describes the requests for feedback and warranties. The two lists go through listOf, which takes
 * a filter first and returns a function that loads one page of rows. The others are direct calls
 * of cloud.
 */
import type { How } from '../../base/page.ts'
import { cloud } from '../shell/requests.ts'

interface Listed<Row> {
  total: number
  rows: Row[]
}
interface Page {
  pageNo: number
  pageSize: number
}

export interface Feedback {
  id: string
  /** What it is about, such as "Device". */
  type: string
  description: string
  nation: string
  sn?: string
  email: string
  /** 1: the product team may contact the user. */
  visitFlag: number
  happenTimeStr: string
  createTimeStr: string
}
export interface Warranty {
  id: string
  checkStatus: number
  sn: string
  /** 1 while the device is online. */
  enableFlag: number
  editFlag?: number
  upgradeFlag?: number
  wifiSn: string
  model: string
  nation: string
  siteName?: string
  crmStartTime: string
  crmEndTime: string
}
export interface Model {
  id: string
  inverterTypeName: string
}

const stored = ['tokenId', 'userId']

/** A request for `PagedList`. */
const listOf = <Row, Filter extends object>(path: string) => {
  // Made once for each path; all filters and pages share it.
  const ask = cloud<Listed<Row> | null, Filter & { current: number; size: number }>(path, { stored })
  return (filter: Filter) =>
    async ({ pageNo, pageSize }: Page, how: How) => {
      // The page comes last, so a filter can't replace it. Page 2 of 10 rows for sn "A" asks with
      // sn "A", current 2 and size 10.
      const found = await ask({ ...filter, current: pageNo, size: pageSize }, how)
      // Without a reply the total stays undefined, so a 0 is one that the reply itself gave.
      return { records: found?.rows ?? [], total: found?.total }
    }
}

export interface FeedbackFilter {
  sn: string
  startDate: string
  endDate: string
}
export const getFeedback = listOf<Feedback, FeedbackFilter>('/feedback/page')

export interface WarrantyFilter {
  sn: string
  siteName: string
  /**
   * Text, unlike the number in a Warranty, so === between the two is never true.
   */
  checkStatus: string
}
export const getWarranties = listOf<Warranty, WarrantyFilter>('/warranty/page')
export const getNations = cloud<string[], object>('/warranty/nations', { stored })
export const getModels = cloud<Model[], object>('/warranty/models', { stored })
export const updateWarranty = cloud<unknown, Pick<Warranty, 'id' | 'nation' | 'model' | 'siteName'>>(
  '/warranty/update',
  { stored, fails: { other: 'SetFaild' } },
)
