/*
 * Binds the after-sale pages to their server calls: listing, reading and submitting applications,
 * area codes, pictures, and finding a device by serial number. The device lookup goes through
 * relatedDevices instead of a path given here, and its headers replace whatever headers the caller
 * put in `how`, while the other options in `how` are kept.
 */
import type { Paged } from '../../../components/paging.ts'
import { relatedDevices } from '../../components/relatedDevices.ts'
import { getCurrentparam } from '../../shell/address.ts'
import { get, post, upload, type How } from '../../shell/calls.ts'
import type { Fields } from '../../shell/cloud.ts'

export interface RmaRecord {
  id: string
  rmaType: number
  sn: string
  imageUrl?: string
  rmaNo?: string
  createTime: string
}

export interface RmaDetail extends Fields {
  rmaType: number
  zoneCode?: string
  ticketId?: string
  errorComment?: string
  logistics?: string
  rmaDetailInfoList?: Fields[]
  attachmentFieldList?: { id: string; url: string; path: string; attachmentType?: number }[]
}

export const afterSaleApi = {
  getRmaList: post<Paged<RmaRecord>>('/mesh/web/v1/rma/queryRmaPage'),
  getRmaDetail: get<RmaDetail, { id: string }>('/mesh/web/v1/rma/getRmaInfo'),
  getAreaCode: get<{ areaCode: string; enName: string }[]>('/unionUser/app/v1/area/get/getSysAreaMsg'),
  createRma: post<unknown>('/mesh/web/v1/rma/putRma'),
  uploadImage: upload<{ id: string; url: string; path: string }>('/helvan/v1/picture/uploadPicture', {
    // A function puts off reading appType until it is called; a plain object would fix the value
    // when the module loads. '4' gives 2, anything else gives 1.
    headers: () => ({ platform: getCurrentparam('appType') === '4' ? 2 : 1 }),
  }),
  deleteImageUrl: post<unknown, { id?: string; path?: string }>('/helvan/v1/picture/delPicture'),
  /** `platform` is the chosen category. Otherwise the header would name the app's own platform. */
  getDeviceBySn: (fields: Fields, platform: number, how?: How) =>
    relatedDevices(fields, { ...how, headers: { platform } }),
}
