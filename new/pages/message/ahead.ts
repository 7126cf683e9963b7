/*
 * Requests the first twenty messages, whatever their read status, for the list's address.
 */
import type { Ahead } from '../../shell/questions.ts'
import { messageDetailApi } from './requests.ts'

export default {
  '/message/list': () => messageDetailApi.getInformationList({ pageNo: 1, pageSize: 20, readStatus: '' }),
} satisfies Ahead
