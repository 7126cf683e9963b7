/*
 * Builds the section for the home network: the choice between DHCP and a static address, and a
 * form for address, subnet mask and gateway. The form component and its row get the same three
 * field objects.
 */
import type { Network } from '../../../device/network.ts'
import { choice, custom, section, type Row, type TextField } from '../../../device/rows.ts'

interface About {
  method: number
  parts: Record<keyof Network, number[]>
  named?: boolean
}

/**
 * Fifteen characters are enough for four numbers of three digits and the three dots between them.
 */
const field = (label: string, parts: number[]): TextField => ({
  label,
  most: 15,
  tooLong: 'AddressError',
  // The numbers are joined in the order of `parts`. If one of them hasn't been read, the whole
  // text is empty, so no half address shows.
  held(at) {
    const bytes = parts.map(at)
    return bytes.includes(undefined) ? '' : bytes.join('.')
  },
})

/** The device's address in the home network. The form shows once it is known how the device gets its address. */
export function homeAddress(about: About, ...more: Row[]) {
  const { ip, subnet, gateway } = about.parts
  const fields = {
    ip: field('IPAddress', ip),
    subnet: field('Subnetmask', subnet),
    gateway: field('DefaultGateway', gateway),
  }
  const form = custom(
    () => import('../../components/AddressForm.vue'),
    { ...about, fields },
    (at) => at(about.method) !== undefined,
  )
  return section('HomeNetwork', [
    choice('AddressMethod', about.method, { '=DHCP': 0, '=Static': 1 }),
    { ...form, fields: Object.values(fields) },
    ...more,
  ])
}
