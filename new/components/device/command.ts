import { poll } from '../../../base/poll.ts'
import { type Fields, request } from '../../shell/request.ts'
import { dongleApi, type TopicReply } from './requests.ts'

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

/** Sends a command through the cloud to a device, and asks for the device's answer until it is there. */
export async function sendDeviceCommand<Reply>({
  issueApiData,
  obtainApiData,
  pollTime = 5,
  timeInterval = 1000,
  customPollingJud = Boolean,
  signal,
}: DeviceCommandTask<Reply>): Promise<Reply> {
  const { taskId, topic } = await run<{ taskId: string; topic: string }>(issueApiData, signal)
  const question = { ...obtainApiData, paramBody: { ...obtainApiData.paramBody, taskId, topic } }
  const found = await poll({
    ask: async () => ({ reply: await run<Reply>(question, signal) }),
    done: ({ reply }) => customPollingJud(reply),
    every: timeInterval,
    tries: pollTime,
    signal,
  })
  if (!found) throw new Error(`The maximum of ${pollTime} polls was reached without data from the device`)
  return found.reply
}

/** What a device answered to a register read or write; nothing when it stayed silent. */
export const acknowledged = ({ topic }: TopicReply, signal?: AbortSignal) =>
  poll({
    ask: () => dongleApi.queryContent({ topic }, { signal }),
    done: (answer) => `${answer?.ackCode}` === '0',
    signal,
  })
