import type { How } from '../../base/page.ts'
import { pageLeft } from '../../base/stay.ts'
import { session } from '../../base/storage.ts'
import { Told } from '../../base/told.ts'
import type { Outcome } from '../../device/channels.ts'
import { localPost, type Fields } from '../../device/local.ts'

/** Sends a request to the device of the login. A failure shows no message, as the page tells the user itself. */
async function ask<Reply>(optType: string, fields: Fields = {}) {
  const answer = await localPost({ optType, pwd: session('bdPwd'), ...fields }).catch(() => undefined)
  // A module that has forgotten the login answers with a code alone.
  if (!answer || ((answer as { code?: number }).code ?? 200) !== 200) throw new Told('No answer')
  return answer as Reply
}

/** The live data of the device on the local network. */
export interface DataReply {
  SN?: string
  sn?: string
  /** Some modules write numbers as texts. */
  Data?: (number | string)[]
  Information?: (number | string)[]
  /** Codes joined by commas. */
  Error?: { ErrorCode?: string | number }
}
export async function readLive({ signal }: How = {}) {
  const reply = await ask<DataReply>('ReadRealTimeData')
  // The page was left meanwhile, and the answer may be from an earlier device.
  if (signal?.aborted) throw pageLeft()
  if (typeof reply !== 'object') throw new Told('No live data')
  return reply
}

/** The same for pages that show values. Fails if the answer has none, so that the last ones stay. */
export async function readFigures(how?: How) {
  const reply = await readLive(how)
  if (!reply.Data?.length || !reply.Information) throw new Told('No figures')
  return reply
}

export interface PastAlarm {
  errorCode: number
  reportTime: string
  event: number
}
export const readHistory = async () =>
  (await ask<{ data?: { alarms?: PastAlarm[] } }>('historyAlarm')).data?.alarms ?? []

interface DongleFacts {
  Ver?: string
  InCode?: string
  ICCID?: string
  Signal?: number
  Mcc?: string
  Mnc?: string
  Op?: string
  Apn?: string
  NetDeploy?: string
  /** 1 while the module shows the name of its own Wi-Fi. */
  SSID?: number
}
/** Empty if the module doesn't know this request. */
export const readDongle = () =>
  ask<{ data?: DongleFacts }>('getDongleInfo').then(
    ({ data }) => data ?? {},
    () => ({}) as DongleFacts,
  )
export const writeDongle = (facts: DongleFacts): Promise<Outcome> =>
  localPost({ optType: 'setDongle', pwd: session('bdPwd'), data: JSON.stringify(facts) }).then(
    (reply) => (String(reply).startsWith('Y') ? 'done' : 'refused'),
    () => 'unanswered',
  )

/** Starts or stops a self check, or asks for its results. Item 0 means all. Undefined if the answer has no results. */
export async function askSelfCheck(action: 'start' | 'stop' | 'result', item: number) {
  const { data } = await ask<{ data?: string }>('selfCheck', { action, item })
  return data ? Uint8Array.from(atob(data), (char) => char.charCodeAt(0)) : undefined
}
