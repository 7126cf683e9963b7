import { exchange } from '../../base/exchange.ts'
import { readJson } from '../../base/storage.ts'
import { Told } from '../../base/told.ts'
import { recognition } from '../../device/local.ts'
import { getCurrentparam } from './address.ts'

// For pages about a device whose own Wi-Fi the phone has joined. They are opened with its address and password.

function post(body: BodyInit, patience: number, headers?: HeadersInit) {
  const address = getCurrentparam('apiHost')
  if (!/^https?:/.test(address)) throw new Told('No device')
  return exchange(address, { method: 'POST', body, headers }, patience, (reply) => reply.text())
}
const plain = { 'Content-Type': 'text/plain' }

/** Values are sent as they are, not encoded: the device wants them so. Rejects when no answer comes. */
export async function askDevice<Reply = unknown>(optType: string, data?: object, patience = 10_000): Promise<Reply> {
  const sent = data ? `&data=${JSON.stringify(data)}` : ''
  const answer = await post(`optType=${optType}&pwd=${getCurrentparam('pwd')}${sent}`, patience, plain)
  return (readJson(answer) ?? answer) as Reply
}

/** The inverter that these pages were opened for: the first one that answered. */
let met = ''
const { isOld, recognise } = recognition(() => met)

async function meet() {
  if (isOld()) met = recognise(await askDevice('ReadRealTimeData')) || met
}
let meeting: Promise<void> | undefined

/** Rejects when a neighbour answers in place of that inverter, or nobody. Requests that leave together share the answer. */
export const meetInverter = () => (meeting ??= meet().finally(() => (meeting = undefined)))

/** Like `askDevice`, for inverters. */
export async function askInverter<Reply = unknown>(optType: string, data?: object, patience?: number): Promise<Reply> {
  await meetInverter()
  return askDevice(optType, data, patience)
}

/** Whether a device said yes: to registers and clock with a text that begins with Y, to all else with a code. */
export const isTaken = (reply: unknown) =>
  typeof reply === 'string' ? reply.startsWith('Y') : (reply as { code?: number } | null)?.code === 200

/** Reads what a page shows. Without an answer it fails, and the page tells so. */
export async function readDevice<Data>(optType: string, data?: object): Promise<Data> {
  const reply = await askInverter<{ code?: number; data?: Data }>(optType, data).catch(() => undefined)
  if (reply?.code !== 200) throw new Told('No answer')
  return reply.data ?? ({} as Data)
}

/** Sends a change. False when the device refuses it or stays silent. */
export const tellDevice = (optType: string, data?: object, patience?: number) =>
  askInverter(optType, data, patience).then(isTaken, () => false)

/** A log comes as plain text. This one request has its password encoded. */
export const downloadLog = (optType: string) =>
  post(`optType=${optType}&pwd=${encodeURIComponent(getCurrentparam('pwd'))}`, 60_000, {
    ...plain,
    'Content-Disposition': "attachment; filename='opcs_log.txt'",
  })

/**
 * Sends a file, which may take ten minutes. False when the device refuses it or stays silent. `meet` rejects when another
 * device would get it.
 */
export async function sendFile(optType: string, file: File, meet: () => Promise<unknown>) {
  const form = new FormData()
  form.append('optType', optType)
  form.append('pwd', getCurrentparam('pwd'))
  form.append('file', file)
  try {
    await meet()
    const answer = await post(form, 600_000)
    return isTaken(readJson(answer) ?? answer)
  } catch {
    return false
  }
}

/** Takes year, month, day, hour, minute and second. */
export const setClock = ([year, ...rest]: number[]) => askInverter('setRTC', { YMDHMS: [year! - 2000, ...rest] })
