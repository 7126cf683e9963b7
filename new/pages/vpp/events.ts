import type { VppEvent } from './requests.ts'

/** How an event has ended; nothing is said of other states. */
const ends: Record<string, { name: string; type: 'success' | 'danger' | 'normal' }> = {
  COMPLETED: { name: 'flipEnergy.executionSucceeded', type: 'success' },
  FAILED: { name: 'flipEnergy.executionFailed', type: 'danger' },
  CANCELLED: { name: 'flipEnergy.VPPcancellation', type: 'normal' },
  OPT_OUT: { name: 'flipEnergy.userCancellation', type: 'normal' },
}
export const endOf = ({ eventStatus = '' }: VppEvent) => ends[eventStatus]
