import { poll } from '../../../base/poll.ts'
import type { How } from '../../../base/page.ts'
import { pageLeft } from '../../../base/stay.ts'
import { Told, Unheard, voice } from '../../../base/told.ts'
import { t } from '../../../base/words.ts'
import { post } from '../../shell/calls.ts'
import type { Fields } from '../../shell/cloud.ts'
import { queryContent, type TopicReply } from './requests.ts'

interface Request {
  path: string
  body: Fields
}

class NoAnswer extends Error {}

/** Sends a command through the cloud to a device, then asks the cloud for the device's answer, up to `tries` times. */
export async function sendDeviceCommand<Reply>(
  command: Request,
  question: Request,
  { tries = 5, ...how }: How & { tries?: number } = {},
): Promise<Reply> {
  const { signal } = how
  const task = await post<{ taskId: string; topic: string } | null>(command.path)(command.body, how)
  if (signal?.aborted) throw pageLeft()
  if (!task) throw new NoAnswer('The cloud did not pass the command on')
  const body = { ...question.body, taskId: task.taskId, topic: task.topic }
  const ask = () => post<Reply>(question.path)(body, how)
  const answer = await poll({ ask, done: Boolean, tries, signal })
  if (!answer) throw new NoAnswer(`The device did not answer within ${tries} questions`)
  return answer
}

/**
 * Makes a call that the cloud passes on to an energy hub. Like other calls it gives the reply, or fails once the user has
 * been told.
 *
 *   getHotSpot: hubCall<HotSpot>('GET', '/system/hotSpot')
 *   setHotSpot: hubCall<unknown, HotSpot>('POST', '/system/hotSpot', 10)
 *
 *   await hubApi.setHotSpot(wifiSn, { ssid: true }, { signal: page.signal })
 */
export const hubCall =
  <Reply, Sent extends object = Fields>(method: 'GET' | 'POST', path: string, tries?: number) =>
  async (wifiSn: string, fields?: Sent, how: How = {}): Promise<Reply> => {
    const hub = '/helvan/v1/Tolmar'
    const command = { wifiSn, api: hub + path, method, body: fields ?? { wifiSn } }
    try {
      return await sendDeviceCommand<Reply>(
        { path: `${hub}/device/commonSet`, body: command },
        { path: `${hub}/device/commonResp`, body: { wifiSn } },
        { ...how, tries },
      )
    } catch (error) {
      if (!(error instanceof NoAnswer)) throw error
      throw new Told(voice.fail(t('EVChange.deviceTimeOut'), Boolean(how.quiet)))
    }
  }

/** What a device answered to a register read or write; nothing when it stayed silent. */
export const acknowledged = ({ topic }: TopicReply, how: How = {}, every = 1000) =>
  poll({
    ask: () => queryContent({ topic }, how),
    done: (answer) => `${answer?.ackCode}` === '0',
    every,
    signal: how.signal,
  })

/**
 * Sends a write, and gives the cloud's reply. Nothing where that was lost: the device may have taken the values all the
 * same, so the user hears how it ended once the device was asked.
 */
export async function issued<Reply>(write: (how: How) => Promise<Reply>): Promise<Reply | undefined> {
  try {
    return await write({ quiet: true })
  } catch (error) {
    if (error instanceof Unheard) return undefined
    if (error instanceof Told) voice.fail(error.message, false)
    throw error
  }
}

/** Whether a device says that it took a write. Where it doesn't, only the device knows. */
export async function isAcknowledged(write: (how: How) => Promise<TopicReply>) {
  const topic = await issued(write)
  return Boolean(topic && (await acknowledged(topic, { quiet: true }).catch(() => undefined)))
}
