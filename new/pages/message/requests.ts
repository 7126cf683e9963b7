import type { Paged } from '../../../components/paging.ts'
import { post } from '../../shell/calls.ts'
import type { Fields } from '../../shell/cloud.ts'

/** Messages of the platform. */
export const getInformationList = post<Paged<Fields>>('/helvan/v1/dissPushMsg/msgPage')
export const setReadStatus = post('/helvan/v1/dissPushMsg/readStatus')
