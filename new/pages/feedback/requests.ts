import type { Paged } from '../../../components/paging.ts'
import { relatedDevices } from '../../components/relatedDevices.ts'
import { getCurrentparam } from '../../shell/address.ts'
import type { Fields } from '../../shell/cloud.ts'
import { type How, post, upload } from '../../shell/calls.ts'

export interface Ticket {
  state: string
  subject: string
  createTime: string
  comment?: { attachments?: string[] }
}

const isCommercial = () => getCurrentparam('appType') === '4'

/** Tickets of commercial systems belong to platform 2. For all others the usual header is sent. */
const ticket = { headers: (): Fields => (isCommercial() ? { platform: 2 } : {}) }

export const feedbackApi = {
  getFeedbackList: post<Paged<Ticket>>('/helvan/v1/afterSale/ticketList', ticket),
  getTicketDetail: post<Fields>('/helvan/v1/afterSale/ticketInfo', ticket),
  createTicket: post<unknown>('/helvan/v1/afterSale/createTicket', ticket),
  updateTicket: post<unknown>('/helvan/v1/afterSale/updateTicket', ticket),
  queryCountryList: post<{ enName: string; countryCode: string }[]>('/helvan/v1/area/queryIdcByArea', ticket),
  uploadImage: upload<{ token: string }>('/helvan/v1/afterSale/upload', {
    headers: () => ({ platform: isCommercial() ? 2 : 1 }),
  }),
  /**
   * The devices that a ticket can be about. Commercial ones (platform 2) are found for category 1 or, where the user can't
   * choose a category, in the app for commercial systems.
   */
  getUserDevice: (fields: Fields, category?: number, canChoose?: boolean, how?: How) =>
    relatedDevices(fields, {
      ...how,
      headers: category === 1 || (!canChoose && isCommercial()) ? { platform: 2 } : {},
    }),
}
