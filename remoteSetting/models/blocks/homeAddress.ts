import type { Network } from '../../../device/network.ts'
import { choice, custom, section, type Row } from '../../../device/rows.ts'

interface About {
  method: number
  parts: Record<keyof Network, number[]>
  named?: boolean
}

/** The device's address in the home network. The form shows once it is known how the device gets its address. */
export const homeAddress = (about: About, ...more: Row[]) =>
  section('HomeNetwork', [
    choice('AddressMethod', about.method, { '=DHCP': 0, '=Static': 1 }),
    custom(
      () => import('../../components/AddressForm.vue'),
      about,
      (at) => at(about.method) !== undefined,
    ),
    ...more,
  ])
