import { calculateCRC16 } from '../../device/frames.ts'

// The frames that are sent to an inverter over Bluetooth, and how its answers are read.

/** Every frame begins with these two bytes. */
const head = [0xaa, 0x55]
const low = (value: number) => value & 0xff
const wordAt = (frame: Uint8Array, at: number) => (frame[at] ?? 0) + 256 * (frame[at + 1] ?? 0)

function checked(bytes: number[]) {
  const crc = parseInt(calculateCRC16(bytes), 16)
  return Uint8Array.from([...bytes, low(crc), crc >> 8])
}

const blocks = { info: 5, live: 16, settings: 26 }

export function read(block: keyof typeof blocks) {
  const bytes = [...head, 7, 1, blocks[block]]
  const sum = bytes.reduce((a, b) => a + b)
  return Uint8Array.from([...bytes, low(sum), sum >> 8])
}

/** 0x13 stands where other frames have their length, but the device expects it so. */
export const setTime = (at: Date) =>
  checked([
    ...head,
    0x13,
    2,
    2,
    at.getFullYear() % 100,
    at.getMonth() + 1,
    at.getDate(),
    at.getHours(),
    at.getMinutes(),
    at.getSeconds(),
  ])

/** Undefined if register or value don't fit into a byte, as the frame has no room for more. */
export const setRegister = (register: number, value: number) =>
  [register, value].every((part) => part === low(part)) ? checked([...head, 9, 9, register, 0, value]) : undefined

export const lengthCheck = (frame: Uint8Array) => wordAt(frame, 2) === frame.length

export const setTimeResult = (frame: Uint8Array) => lengthCheck(frame) && frame[4] === 130

/** 0: refused, or a broken answer. 1: done. 2: another state, which also means that the value was accepted. */
export function setRegisterResult(frame: Uint8Array): 0 | 1 | 2 {
  if (!lengthCheck(frame) || frame[4] === 0) return 0
  return frame[4] === 128 ? 1 : 2
}

const text = (frame: Uint8Array, start: number, end: number) => new TextDecoder().decode(frame.slice(start, end)).trim()

export const analyseInfo = (frame: Uint8Array) => ({
  sn: text(frame, 5, 18),
  moduleName: text(frame, 19, 32),
  ratedPower: wordAt(frame, 33),
  wifiSN: text(frame, 35, 42),
  inverterType: wordAt(frame, 43),
})

/** The words between the head and the checksum. */
export const analyseData = (frame: Uint8Array) =>
  Array.from({ length: Math.max(0, (frame.length - 7) >> 1) }, (_, index) => wordAt(frame, 5 + 2 * index))
