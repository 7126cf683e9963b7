import type { Paged } from '../../../components/paging.ts'
import { post } from '../../shell/calls.ts'

export interface PlatformMessage {
  id: string
  readStatus: 0 | 1
  /** What kind of message it is. */
  title: string
  internationalizationTitle?: string
  summary: string
  createTime: string
  /** The values of this kind of message, as JSON. */
  contentPath?: string
}

interface Invitation {
  dptBusinessInviteId: string
}

export const messageDetailApi = {
  getInformationList: post<Paged<PlatformMessage>>('/helvan/v1/dissPushMsg/msgPage'),
  setReadStatus: post<unknown, { ids: string[] }>('/helvan/v1/dissPushMsg/readStatus'),
  /** 0 while it can be accepted, 1 once the user has joined, -1 when it has expired. */
  getInviteStatus: post<number, Invitation>('/helvan/v1/employee/getInviteStatus'),
  sendMail: post<boolean, Invitation>('/helvan/v1/employee/sendMail'),
  inviteUser: post<boolean, Invitation & { verificationCode: string }>('/helvan/v1/employee/inviteUser'),
  /** `authStatus` is 1 once it is accepted, 4 when the request has expired. */
  acceptAuthorize: post<{ authStatus: number }, { pdtSiteBindBusinessId: string | number }>(
    '/mesh/app/v1/station/provider/authorize',
  ),
}
