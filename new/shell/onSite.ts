import { exchange } from '../../base/exchange.ts'
import { readJson } from '../../base/storage.ts'
import { Told } from '../../base/told.ts'
import { getCurrentparam } from './address.ts'

// Some pages speak with a device on its own Wi-Fi. Whoever opens them hands over its address and its password.

function post(body: BodyInit, patience: number, headers?: HeadersInit) {
  const address = getCurrentparam('apiHost')
  if (!/^https?:/.test(address)) throw new Told('No device')
  return exchange(address, { method: 'POST', body, headers }, patience, (reply) => reply.text())
}
const plain = { 'Content-Type': 'text/plain' }

/** The device reads values as they stand, not encoded. Rejects when no answer comes. */
export async function askDevice<Reply = unknown>(optType: string, data?: object, patience = 10_000): Promise<Reply> {
  const sent = data ? `&data=${JSON.stringify(data)}` : ''
  const answer = await post(`optType=${optType}&pwd=${getCurrentparam('pwd')}${sent}`, patience, plain)
  return (readJson(answer) ?? answer) as Reply
}

/** Registers and the clock answer with a text that begins with Y, all else with a code. */
export const isTaken = (reply: unknown) =>
  typeof reply === 'string' ? reply.startsWith('Y') : (reply as { code?: number } | null)?.code === 200

/** What a page shows: without it, the page tells that it could not be had. */
export async function readDevice<Data>(optType: string, data?: object): Promise<Data> {
  const reply = await askDevice<{ code?: number; data?: Data }>(optType, data).catch(() => undefined)
  if (reply?.code !== 200) throw new Told('No answer')
  return reply.data ?? ({} as Data)
}

/** Whether the device has taken it. */
export const tellDevice = (optType: string, data?: object, patience?: number) =>
  askDevice(optType, data, patience).then(isTaken, () => false)

/** A log is no answer but a text of its own, and its question is encoded. */
export const downloadLog = (optType: string) =>
  post(`optType=${optType}&pwd=${encodeURIComponent(getCurrentparam('pwd'))}`, 60_000, {
    ...plain,
    'Content-Disposition': "attachment; filename='opcs_log.txt'",
  })

/** Whether the device has taken the file. Large ones need their time. */
export function sendFile(optType: string, file: File) {
  const form = new FormData()
  form.append('optType', optType)
  form.append('pwd', getCurrentparam('pwd'))
  form.append('file', file)
  return post(form, 600_000).then(
    (answer) => isTaken(readJson(answer) ?? answer),
    () => false,
  )
}

/** Year, month, day, hour, minute and second, as a device takes them. */
export const setClock = ([year, ...rest]: number[]) => askDevice('setRTC', { YMDHMS: [year! - 2000, ...rest] })
