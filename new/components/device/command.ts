import { poll } from '../../../base/poll.ts'
import type { How } from '../../../base/page.ts'
import { pageLeft } from '../../../base/stay.ts'
import { Told } from '../../../base/told.ts'
import { t } from '../../../base/words.ts'
import { type Fields, request } from '../../shell/cloud.ts'
import { debMessage } from '../../shell/message.ts'
import { queryContent, type TopicReply } from './requests.ts'

export interface CommandRequest {
  api: string
  method: string
  paramBody?: Fields
}

export interface DeviceCommandTask<Reply> {
  issueApiData: CommandRequest
  obtainApiData: CommandRequest
  pollTime?: number
  timeInterval?: number
  /** Whether a reply is the awaited one; without it, any that isn't empty. */
  customPollingJud?: (reply: Reply) => boolean
  /** Ends the questions when their page is left. */
  signal?: AbortSignal
}

const run = <Reply>({ api, method, paramBody = {} }: CommandRequest, signal?: AbortSignal) =>
  method === 'get' || method === 'GET'
    ? request.get<Reply>(api, { params: paramBody, signal })
    : request.post<Reply>(api, paramBody, { signal })

class NoAnswer extends Error {}

/** Sends a command through the cloud to a device, and asks for the device's answer until it is there. */
export async function sendDeviceCommand<Reply>({
  issueApiData,
  obtainApiData,
  pollTime = 5,
  timeInterval = 1000,
  customPollingJud = Boolean,
  signal,
}: DeviceCommandTask<Reply>): Promise<Reply> {
  const task = await run<{ taskId: string; topic: string } | null>(issueApiData, signal)
  if (signal?.aborted) throw pageLeft()
  if (!task) throw new NoAnswer('The cloud did not pass the command on')
  const { taskId, topic } = task
  const question = { ...obtainApiData, paramBody: { ...obtainApiData.paramBody, taskId, topic } }
  const found = await poll({
    ask: async () => ({ reply: await run<Reply>(question, signal) }),
    done: ({ reply }) => customPollingJud(reply),
    every: timeInterval,
    tries: pollTime,
    signal,
  })
  if (!found) throw new NoAnswer(`The maximum of ${pollTime} polls was reached without data from the device`)
  return found.reply
}

/**
 * A row for each call that only an energy hub can answer: the cloud hands it on. Like other calls it gives the reply, or
 * fails once the user has been told.
 *
 *   getHotSpot: hubCall<HotSpot>('GET', '/system/hotSpot')
 *   setHotSpot: hubCall<unknown, HotSpot>('POST', '/system/hotSpot', 10)
 *
 *   await hubApi.setHotSpot(wifiSn, { ssid: true }, { signal: page.signal })
 */
export const hubCall =
  <Reply, Sent extends object = Fields>(method: 'GET' | 'POST', path: string, tries = 5) =>
  async (wifiSn: string, fields?: Sent, { signal, quiet }: How = {}): Promise<Reply> => {
    const hub = '/helvan/v1/Tolmar'
    const paramBody = { wifiSn, api: hub + path, method, body: fields ?? { wifiSn } }
    try {
      return await sendDeviceCommand<Reply>({
        issueApiData: { api: `${hub}/device/commonSet`, method: 'POST', paramBody },
        obtainApiData: { api: `${hub}/device/commonResp`, method: 'POST', paramBody: { wifiSn } },
        pollTime: tries,
        signal,
      })
    } catch (error) {
      if (!(error instanceof NoAnswer)) throw error
      if (!quiet) debMessage({ content: t('EVChange.deviceTimeOut'), type: 'error' })
      throw new Told(error.message)
    }
  }

/** What a device answered to a register read or write; nothing when it stayed silent. */
export const acknowledged = ({ topic }: TopicReply, signal?: AbortSignal, every = 1000) =>
  poll({
    ask: () => queryContent({ topic }, { signal }),
    done: (answer) => `${answer?.ackCode}` === '0',
    every,
    signal,
  })
