import { local, session } from '../../base/storage.ts'
import type { Cloud, Outcome } from '../../device/channels.ts'
import { localPost } from '../../device/local.ts'
import { post, SETAPI, type Reply } from './requests.ts'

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

const ended = (call: Promise<unknown>, isDone: (reply: unknown) => boolean): Promise<Outcome> =>
  call.then(
    (reply) => (isDone(reply) ? 'done' : 'refused'),
    () => 'unanswered',
  )
const succeeded = (reply: unknown) => (reply as Reply | null)?.success === true

interface Network {
  ip: number[]
  gateway: number[]
  mask: number[]
}

export function setIP({ ip, gateway, mask }: Network) {
  const parts = { IP: ip.join(), GW: gateway.join(), SU: mask.join() }
  const body = { optType: 'setNet', ...cloudOf('inverter').device(), ...parts }
  return ended(SETAPI.setInvMachinePT(body), succeeded)
}

/** The device reads this by its letters: names without quotes, commas between the parts of an address. */
export function bdSetIP({ ip, gateway, mask }: Network) {
  const Data = `{IP:"${ip.join()}",GW:"${gateway.join()}",SU:"${mask.join()}"}`
  return ended(localPost({ optType: 'setNet', pwd: session('bdPwd'), Data }), (reply) => String(reply).startsWith('Y'))
}

/** Settings of an EV charger that are texts. */
export function setEVDataPTstring(values: { reg: number; val: string }[]) {
  const body = { optType: 'setString', num: values.length, ...cloudOf('charger').device(), stringData: values }
  return ended(SETAPI.setInvMachinePTString(body), succeeded)
}

const errorTexts: Record<number, string> = {
  [-1]: 'SetFaild',
  1: 'SetFaild',
  2: 'commandVerificationFailed',
  3: 'ErrorName',
  4: 'Device_return_failed',
  11: 'Device_response_timeout',
  12: 'Program_exception',
}
/** The message key for the result code of a cloud setting. */
export const returnErrorText = (code: number | string) => errorTexts[Number(code)]
