// Modules with protocol 2.0 (micro inverters) are spoken to in byte frames, sent as base64 text.
// Numbers are little-endian, but for the checksum.

interface FrameRequest {
  category: number | string
  deviceType: number | string
  sn: string
  mainFunctionCode?: number | string
  subFunctionCode?: number | string
  /** The data domain of a read. */
  bDataDomain?: number[]
  /** The values of a write, in place of a data domain. */
  setData?: { reg: number; data: number | string }[]
}

interface FrameReply {
  /** 0 when the device answered with success. */
  code: number
  data: number[]
  errorlist: number[]
  Information: { Invertersn: string; DSPVersion: string; SecDSPVersion: string }
  molInformation: { WiFiVersion: string }
}

/** What a read asks for: the first byte of its data domain. That of the settings is a guess. */
export const reads = { live: 1, facts: 2, alarms: 3, settings: 4 }

const FAILED = -1
const SERIAL = 21
const CONTROL_WORD = 0x04
const CONTROL_DOMAIN = 32
/** Size in bytes of the optional field that each bit of the control word announces. */
const OPTIONAL_FIELDS = [1, SERIAL, CONTROL_DOMAIN, 4, 4, 6]

const little = (value: number, size = 2) => Array.from({ length: size }, (_, i) => Math.floor(value / 256 ** i) % 256)
const ascii = (bytes: Uint8Array) => String.fromCharCode(...bytes)

/** CRC-16/UMTS as four hexadecimal digits. */
export function calculateCRC16(bytes: ArrayLike<number>): string {
  let crc = 0
  for (const byte of Array.from(bytes)) {
    crc ^= byte << 8
    for (let bit = 0; bit < 8; bit++) crc = crc & 0x8000 ? ((crc << 1) ^ 0x8005) & 0xffff : crc << 1
  }
  return crc.toString(16).toUpperCase().padStart(4, '0')
}

/** Two version-4 UUIDs as bytes, new for every frame. */
function controlDomain() {
  const bytes = crypto.getRandomValues(new Uint8Array(CONTROL_DOMAIN))
  for (const uuid of [0, 16]) {
    bytes[uuid + 6] = (bytes[uuid + 6]! & 0x0f) | 0x40
    bytes[uuid + 8] = (bytes[uuid + 8]! & 0x3f) | 0x80
  }
  return bytes
}

function item(reg: number, data: number | string) {
  // The grid code is typed as two decimal numbers of two digits, nation first.
  if (reg === 1) return [...little(1), ...little(2), Number(String(data).slice(2, 4)), Number(String(data).slice(0, 2))]
  const value = Number(data)
  if (value > 0xffffffff) throw new Error('Value is too large to fit in 4 bytes.')
  if (!Number.isInteger(value) || value < 0) throw new Error('Only whole numbers from 0 can be sent.')
  const size = value > 0xffff ? 4 : 2
  return [...little(reg), ...little(size), ...little(value, size)]
}

function writeDomain(values: NonNullable<FrameRequest['setData']>) {
  const body = [values.length, ...values.flatMap(({ reg, data }) => item(reg, data))]
  return [2, ...little(body.length), ...body]
}

/** The frame of a request as base64 text. */
export function groupPackaging(request: FrameRequest): string {
  const { category, deviceType, sn, mainFunctionCode = 0x08, subFunctionCode = 0x04 } = request
  const serial = Array.from({ length: SERIAL }, (_, i) => sn.charCodeAt(i) || 0)
  const domain = request.setData ? writeDomain(request.setData) : (request.bDataDomain ?? [])
  const head = [mainFunctionCode, subFunctionCode, category, deviceType].map(Number)
  const rest = [...head, ...serial, CONTROL_WORD, ...controlDomain(), ...little(domain.length), ...domain]
  const frame = [0x24, 0x24, ...little(rest.length + 6), ...rest]
  const crc = parseInt(calculateCRC16(frame), 16)
  return btoa(String.fromCharCode(...frame, crc >> 8, crc & 0xff))
}

const version = (major = 0, minor = 0) => `${String(major).padStart(3, '0')}.${String(minor).padStart(2, '0')}`

/** None where it isn't base64 text. */
export function bytesIn(text: unknown): Uint8Array {
  try {
    return Uint8Array.from(atob(String(text)), (char) => char.charCodeAt(0))
  } catch {
    return new Uint8Array()
  }
}

/** Reads a reply frame: of the device, or (reading 2) of the module that stands before it. */
export function datProcessing(text: unknown, reading: 1 | 2 = 1): FrameReply {
  const reply: FrameReply = {
    code: FAILED,
    data: [],
    errorlist: [],
    Information: { Invertersn: '', DSPVersion: '', SecDSPVersion: '' },
    molInformation: { WiFiVersion: '' },
  }
  const bytes = bytesIn(text)
  const control = bytes[29] ?? 0
  const start = OPTIONAL_FIELDS.reduce((at, size, bit) => (control & (1 << bit) ? at + size : at), 30)
  if (bytes.length < start + 5) return reply

  reply.code = bytes[start + 3]! * 256 + bytes[start + 4]!
  const kind = bytes[start + 2]
  const payload = bytes.slice(start + 7, -2)
  if (reading === 2) {
    if (kind === 130) reply.molInformation.WiFiVersion = ascii(payload.slice(1, 7))
  } else if (kind === 129) {
    for (let at = 0; at < payload.length; at += 2) reply.data.push(payload[at]! + 256 * (payload[at + 1] ?? 0))
  } else if (kind === 130) {
    reply.Information = {
      Invertersn: ascii(payload.slice(0, SERIAL)),
      DSPVersion: version(payload[23], payload[24]),
      // Only type 29 has a second processor.
      SecDSPVersion: payload.length > 51 ? version(payload[50], payload[51]) : '',
    }
  } else if (kind === 131) {
    const end = Math.min(payload.length, 1 + 2 * (payload[0] ?? 0))
    for (let at = 1; at < end; at += 2) if (payload[at + 1] !== 0x80) reply.errorlist.push(payload[at]!)
  }
  return reply
}
