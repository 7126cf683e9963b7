import type { Channel } from './channels.ts'

/** Address, mask and gateway of a device, with dots. */
export interface Network {
  ip: string
  subnet: string
  gateway: string
}

export const isAddress = (text: string) =>
  /^\d{1,3}(\.\d{1,3}){3}$/.test(text) && text.split('.').every((part) => Number(part) < 256)

/**
 * Through the cloud each address is sent as a list of its parts. The device itself wants one text in a format of its
 * own: names without quotes, and commas between the parts.
 */
export function setNetwork({ option }: Pick<Channel, 'option'>, local: boolean, { ip, subnet, gateway }: Network) {
  const [IP, GW, SU] = [ip, gateway, subnet].map((address) => address.split('.'))
  const fields = local ? { Data: `{IP:"${IP}",GW:"${GW}",SU:"${SU}"}` } : { IP, GW, SU }
  return option('setNet', fields)
}
