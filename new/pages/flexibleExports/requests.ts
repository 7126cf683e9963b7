import { settings } from '../../../base/settings.ts'
import { get, post } from '../../shell/calls.ts'

/** What the grid operator is told about a site. */
export interface FlexibleExportForm {
  siteId: string
  siteName: string
  areaCode: string
  gridId: string
  gridName: string
  /** The numbers of its inverters, as they are sent and as they are shown. */
  snStr: string
  showSn: string
  /** The number of its grid connection (NMI), and the check digit of that. */
  nmi: string
  nmiEnd: string
  /** Given once the site is registered. */
  lfdi: string
}

/** A region, or an operator in it. */
interface Area {
  areaCode: string
  areaName: string
}
interface Grid {
  gridId: string
  gridName: string
}

const base = settings.flexibleExportPrefix
export const isKnown = Boolean(base)
const form = { headers: () => ({ 'Content-Type': 'application/x-www-form-urlencoded' }) }

export const flexibleExportApi = {
  getDevBySiteId: get<Partial<FlexibleExportForm>, { siteId: string }>(`${base}/devrelation/getDevBySiteId`),
  getNmiCheckSum: get<string | number, { nmi: string }>(`${base}/devrelation/getNmiCheckSum`),
  getAreas: get<Area[]>(`${base}/grid/area/list`),
  getGrids: get<Grid[], { areaCode: string }>(`${base}/grid/area/grid`),
  verifyNMI: post<boolean, { nmi: string; siteId: string }>(`${base}/devrelation/verifyNMI`, form),
  save: post<boolean, FlexibleExportForm>(`${base}/devrelation/save`, form),
}
