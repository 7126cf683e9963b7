import { local } from '../../base/storage.ts'
import type { Cloud, Outcome } from '../../device/channels.ts'
import { post } from './requests.ts'
import { SETAPI } from './settingApi.ts'

/** Under which key the serial number of each kind's dongle stands, and what the cloud calls the kind. */
const kinds = {
  inverter: { dongle: 'wifiSN', deviceType: 1 },
  charger: { dongle: 'wifiSn', deviceType: 4 },
  adapter: { dongle: 'adapterWifiSn', deviceType: undefined },
}
export type Kind = keyof typeof kinds

/** The road to the stored device, for the channels that read and write its registers. */
export const cloudOf = (kind: Kind): Cloud => ({
  post,
  device: () => ({
    sn: local(kinds[kind].dongle),
    inverterSn: kind === 'adapter' ? '' : local('sn'),
    deviceType: kinds[kind].deviceType,
    tokenId: local('tokenId'),
  }),
})

/** Settings of an EV charger that are texts. It ends as a channel's writes do: `tell` says how. */
export function setEVDataPTstring(values: { reg: number; val: string }[]): Promise<Outcome> {
  const body = { optType: 'setString', num: values.length, ...cloudOf('charger').device(), stringData: values }
  return SETAPI.setInvMachinePTString(body, { quiet: true }).then(
    ({ success }) => (success ? 'done' : 'refused'),
    () => 'unanswered',
  )
}
