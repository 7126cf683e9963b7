/*
 * Simulates the Bluetooth link to an inverter. A page writes a request frame, the write is
 * confirmed at once, and 400 ms later a made-up answer reaches the page through `push` as a
 * `publicNotify` event. The server's switches can make the write fail or leave it without an
 * answer.
 */
import { push } from './services.ts'
import { server, type View } from './state.ts'

/**
 * Splits 16-bit values with the low byte first: 5000 is 0x1388 and becomes 0x88, 0x13.
 */
const words = (...values: number[]) => values.flatMap((value) => [value & 0xff, value >> 8])
/**
 * Cuts or pads to the exact length. Past the end `charCodeAt` gives NaN, which turns into a space
 * (32).
 */
const text = (value: string, length: number) => Array.from({ length }, (_, at) => value.charCodeAt(at) || 32)

/** The answer of an inverter. It has a length, and a checksum that pages don't read. */
function answer(device: string, [, , , command, about]: number[]) {
  const { sn, type } = server.devices.find(({ wsn }) => wsn === device)!
  // The length counts the whole frame: two start bytes, two of length, one of state, the data and
  // two at the end make 7 more than the data.
  const framed = (state: number, data: number[]) => [0xaa, 0x55, ...words(data.length + 7), state, ...data, 0, 0]
  if (command === 2) return framed(130, [])
  if (command === 9) return framed(128, [])
  if (about !== 5) return framed(129, words(...Array.from({ length: 40 }, (_, at) => at)))
  return framed(129, [
    ...text(sn, 13),
    0,
    ...text('Boost Air', 13),
    0,
    ...words(5000),
    ...text(device, 7),
    0,
    ...words(type),
  ])
}

/** The app's interface to devices that are connected over Bluetooth. */
export const radioOf = (view: View) => ({
  writeWithoutResponse(
    device: string,
    _service: string,
    _characteristic: string,
    frame: ArrayBuffer,
    sent: () => void,
    failed: () => void,
  ) {
    const { deviceOffline, deviceSilent } = server.switches
    if (deviceOffline) return failed()
    sent()
    if (!deviceSilent)
      setTimeout(() => push(view, 'publicNotify', { frame: answer(device, [...new Uint8Array(frame)]) }), 400)
  },
})
