import { ask, onPush } from '../../base/phone.ts'
import { within } from '../../base/poll.ts'
import { keep, session } from '../../base/storage.ts'
import { fail } from '../shell/requests.ts'
import { analyseData, analyseInfo, read, setRegister, setRegisterResult, setTime, setTimeResult } from './frames.ts'

const place = ['device_id', 'service_uuid', 'characteristicId_write'] as const
type Place = Record<(typeof place)[number], string>

interface Radio {
  writeWithoutResponse(
    device: string,
    service: string,
    characteristic: string,
    frame: ArrayBuffer,
    sent: () => void,
    failed: () => void,
  ): void
}
const radio = () => (globalThis as { VexaraBluetooth?: Radio }).VexaraBluetooth

/** Opens the phone's own screen, where the user chooses a device to connect to. */
export async function connect() {
  const found = await ask<Partial<Place>>('connectBluetooth')
  if (found?.device_id) keep(sessionStorage, Object.fromEntries(place.map((key) => [key, found[key]])))
  return Boolean(found?.device_id)
}
const disconnect = () => keep(sessionStorage, Object.fromEntries(place.map((key) => [key, undefined])))

let hear: ((frame: Uint8Array) => void) | undefined
onPush(({ event, data }) => {
  if (event === 'publicNotify') hear?.(Uint8Array.from(data.frame))
})

/**
 * Sends a frame and waits for the answer. As answers don't say which frame they belong to, there is one exchange at a
 * time. After one without an answer the user has to connect again, or a late answer would be taken for the next one.
 */
async function exchange(frame: Uint8Array): Promise<Uint8Array> {
  const air = radio()
  if (!air || !session('device_id')) return fail('ble_gone')
  if (hear) return fail('ble_busy')
  const answer = new Promise<Uint8Array>((resolve) => (hear = resolve))
  try {
    const [device, service, characteristic] = place.map(session) as [string, string, string]
    const sending = new Promise<boolean>((done) =>
      air.writeWithoutResponse(
        device,
        service,
        characteristic,
        frame.slice().buffer,
        () => done(true),
        () => done(false),
      ),
    )
    const isSent = await within(5000, sending)
    const heard = isSent && (await within(5000, answer))
    if (heard) return heard
    // Unless sending has failed, the device may still answer.
    if (isSent !== false) disconnect()
    return fail(isSent ? 'InvNoResponse' : '数据发送失败')
  } finally {
    hear = undefined
  }
}

export async function readInfo() {
  const info = analyseInfo(await exchange(read('info')))
  keep(localStorage, { inverterType: info.inverterType })
  return info
}
export const readWords = async (block: 'live' | 'settings') => analyseData(await exchange(read(block)))

/** Whether the device has accepted the time. */
export const writeTime = async (at: Date) => setTimeResult(await exchange(setTime(at)))
export async function writeRegister(register: number, value: number) {
  const frame = setRegister(register, value)
  return frame ? setRegisterResult(await exchange(frame)) > 0 : false
}
/** Unlocks the settings with a code. */
export async function unlock(register: number, code: number) {
  const frame = setRegister(register, code)
  return frame ? setRegisterResult(await exchange(frame)) === 1 : false
}
