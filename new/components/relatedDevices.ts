import type { Paged } from '../../components/paging.ts'
import { post } from '../shell/calls.ts'

/** A device that a request to the service can be about. */
export interface RelatedDevice {
  deviceName: string
  sn: string
  /** Of the module that connects it. */
  wsn: string
}

export const relatedDevices = post<Paged<RelatedDevice>>('/helvan/v1/devAccess/relatedDevice')

export const deviceNumbers = [
  { key: 'sn', name: 'equipment.serialNum' },
  { key: 'wsn', name: 'userFeedback.regNumber' },
] as const
