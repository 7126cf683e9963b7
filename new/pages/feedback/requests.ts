import type { Paged } from '../../../components/paging.ts'
import { relatedDevices } from '../../components/relatedDevices.ts'
import { getCurrentparam } from '../../shell/address.ts'
import type { Fields } from '../../shell/cloud.ts'
import { type How, post, upload } from '../../shell/calls.ts'

const isCommercial = () => getCurrentparam('appType') === '4'

/** Tickets of commercial systems are a platform of their own; without a number the request layer chooses. */
const ticket = { headers: (): Fields => (isCommercial() ? { platform: 2 } : {}) }

export const feedbackApi = {
  getFeedbackList: post<Paged<Fields>>('/helvan/v1/afterSale/ticketList', ticket),
  getTicketDetail: post<Fields>('/helvan/v1/afterSale/ticketInfo', ticket),
  createTicket: post<unknown>('/helvan/v1/afterSale/createTicket', ticket),
  updateTicket: post<unknown>('/helvan/v1/afterSale/updateTicket', ticket),
  queryCountryList: post<{ enName: string; countryCode: string }[]>('/helvan/v1/area/queryIdcByArea', ticket),
  uploadImage: upload<{ token: string }>('/helvan/v1/afterSale/upload', {
    headers: () => ({ platform: isCommercial() ? 2 : 1 }),
  }),
  /** The devices that a ticket can be about: of one category, or else of the app's own kind. */
  getUserDevice: (fields: Fields, category?: number, chosen?: boolean, how?: How) =>
    relatedDevices(fields, { ...how, headers: category === 1 || (!chosen && isCommercial()) ? { platform: 2 } : {} }),
}
