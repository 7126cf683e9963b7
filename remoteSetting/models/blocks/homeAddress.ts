import type { Network } from '../../../device/network.ts'
import { choice, custom, readable, section, type Row } from '../../../device/rows.ts'

interface About {
  method: number
  parts: Record<keyof Network, number[]>
  named?: boolean
}

/** The device's own place in the home network: how it gets its address, and the parts of it by their registers. */
export const homeAddress = (about: About, ...more: Row[]) =>
  section('HomeNetwork', [
    readable(choice('AddressMethod', about.method, { '=DHCP': 0, '=Static': 1 })),
    custom(() => import('../../components/AddressForm.vue'), about),
    ...more,
  ])
