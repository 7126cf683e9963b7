import { local } from '../../base/storage.ts'
import type { Cloud } from '../../device/channels.ts'
import { post } from './requests.ts'

/** Under which key the serial number of each kind's dongle stands, and what the cloud calls the kind. */
const kinds = {
  inverter: { dongle: 'wifiSN', deviceType: 1 },
  charger: { dongle: 'wifiSn', deviceType: 4 },
  adapter: { dongle: 'adapterWifiSn', deviceType: undefined },
}
export type Kind = keyof typeof kinds

/** The cloud and the stored device, for the channels that read and write its registers. */
export const cloudOf = (kind: Kind): Cloud => ({
  post,
  device: {
    sn: local(kinds[kind].dongle),
    inverterSn: kind === 'adapter' ? '' : local('sn'),
    deviceType: kinds[kind].deviceType,
    tokenId: local('tokenId'),
  },
})
