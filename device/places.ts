/** A register and its new value. Some devices want the text that was typed. */
export interface RegisterValue {
  reg: number
  val: number | string
}

/** The device's registers as a page knows them: undefined while unread. */
export type Words = (register: number) => number | undefined

/** A word as a number, because some answers hold texts. */
export function numberOf(value: number | string | null | undefined) {
  const number = value === null || value === '' ? NaN : Number(value)
  return Number.isNaN(number) ? undefined : number
}

/** Where a value is in the registers, and how it is read and written there. */
export interface Place {
  /** The bits that it uses of each register. */
  bits: Record<number, number>
  /** The factor between the value shown and the register: 10 for tenths. */
  scale?: number
  /** For a `view`: the number under which its unsaved choice is kept. */
  view?: number
  /** Written with two digits where settings go by their names. */
  padded?: true
  read(at: Words): number | undefined
  /** Undefined if the value doesn't fit, or if the rest of a shared register is unread. */
  write(value: number, at: Words): RegisterValue[] | undefined
  /** What is sent instead if the value is saved by itself, as a command. */
  sent?(value: number): RegisterValue[]
}

/** A whole register, or a place in one or more. */
export type At = number | Place

export const registersIn = ({ bits }: Place) => Object.keys(bits).map(Number)

const WORD = 0xffff
const exact = (value: number) => Number(value.toPrecision(13))
const within = (value: number, from: number, to: number) => Number.isInteger(value) && value >= from && value <= to

/** A whole register. */
export const register = (reg: number): Place => ({
  bits: { [reg]: WORD },
  read: (at) => at(reg),
  write: (val) => (within(val, 0, WORD) ? [{ reg, val }] : undefined),
})

/** A register that is only read. */
export const onlyRead = (reg: number): Place => ({ bits: {}, read: (at) => at(reg), write: () => [] })

/** A second view of a register that has a row of its own, such as a battery's kind by its model. */
export function view(at: At, read: Place['read']): Place {
  const place = placeOf(at)
  const picked = -registersIn(place)[0]!
  return { ...place, view: picked, read: (at) => at(picked) ?? read(at) }
}

export const placeOf = (at: At): Place => (typeof at === 'number' ? register(at) : at)

/** A whole register with negative values. They are sent with a minus sign, not as 16 bits. */
export const signed = (reg: number): Place => ({
  bits: { [reg]: WORD },
  read: (at) => toSigned(at(reg), 16),
  write: (val) => (within(val, -0x8000, 0x7fff) ? [{ reg, val }] : undefined),
})

const toSigned = (value: number | undefined, size: number) =>
  value !== undefined && value >= 2 ** (size - 1) ? value - 2 ** size : value

/** Some bits of a register. The others stay as they are. */
export function bits(reg: number, from: number, size = 1): Place {
  const most = 2 ** size - 1
  return {
    bits: { [reg]: most << from },
    read: (at) => shifted(at(reg), from, most),
    write(value, at) {
      const word = at(reg)
      if (word === undefined || !within(value, 0, most)) return undefined
      return [{ reg, val: (word & ~(most << from)) | (value << from) }]
    },
  }
}

const shifted = (word: number | undefined, from: number, most: number) =>
  word === undefined ? undefined : (word >> from) & most

export const low = (reg: number) => bits(reg, 0, 8)
export const high = (reg: number) => bits(reg, 8, 8)

/** A code of digits: 123 stands for 0123, and is sent as that text. */
export const digits = (reg: number, length = 4): Place => ({
  ...register(reg),
  write: (value) =>
    within(value, 0, Math.min(WORD, 10 ** length - 1))
      ? [{ reg, val: String(value).padStart(length, '0') }]
      : undefined,
})

/** A code of digits as characters: two in each register, the first one in the low byte. */
export const spelt = (...regs: number[]): Place => ({
  bits: Object.fromEntries(regs.map((reg) => [reg, WORD])),
  read(at) {
    const text = regs.map((reg) => String.fromCharCode((at(reg) ?? 0) & 0xff, (at(reg) ?? 0) >> 8)).join('')
    return /^\d+$/.test(text) ? Number(text) : undefined
  },
  write(value) {
    const text = String(value).padStart(2 * regs.length, '0')
    return regs.map((reg, index) => ({
      reg,
      val: text.charCodeAt(2 * index) + 256 * text.charCodeAt(2 * index + 1),
    }))
  },
})

/** An hour or a minute that is sent with two digits where settings go by their names. */
export const padded = (at: At): Place => ({ ...placeOf(at), padded: true })

/** A value that is sent as text. */
export const typed = (place: Place): Place => ({
  ...place,
  write: (value, at) => place.write(value, at)?.map(({ reg, val }) => ({ reg, val: String(val) })),
})

/** Writes other registers first, in the same request: the time of a boost also selects that boost. */
export function preceded(first: Record<number, number>, at: At): Place {
  const place = placeOf(at)
  const before = Object.entries(first).map(([reg, val]) => ({ reg: Number(reg), val }))
  return {
    ...place,
    write(value, at) {
      const words = place.write(value, at)
      return words && [...before, ...words]
    },
  }
}

/** A value that the register holds times `scale`. It is rounded towards zero, so that no limit is ever raised. */
export function scaled(scale: number, at: At): Place {
  const place = placeOf(at)
  return {
    bits: place.bits,
    scale,
    read(at) {
      const value = place.read(at)
      return value === undefined ? undefined : exact(value / scale)
    },
    write: (value, at) => place.write(Math.trunc(exact(value * scale)), at),
  }
}

/** Several values as one write. Those that share a register are combined. */
export function writeAll(values: [Place, number][], at: Words): RegisterValue[] | undefined {
  const written = new Map<number, number | string>()
  const seen: Words = (reg) => (written.has(reg) ? Number(written.get(reg)) & WORD : at(reg))
  for (const [place, value] of values) {
    const words = place.write(value, seen)
    if (!words) return undefined
    for (const { reg, val } of words) written.set(reg, val)
  }
  return [...written].map(([reg, val]) => ({ reg, val }))
}

/** One value in two places: second × size + first. */
export function joined(size: number, first: At, second: At): Place {
  const [small, large] = [placeOf(first), placeOf(second)]
  return {
    bits: sharedBits([small, large]),
    read(at) {
      const [rest, times] = [small.read(at), large.read(at)]
      return rest === undefined || times === undefined ? undefined : times * size + rest
    },
    write: (value, at) =>
      writeAll(
        [
          [small, value % size],
          [large, Math.floor(value / size)],
        ],
        at,
      ),
  }
}

export function sharedBits(places: Place[]) {
  const all: Record<number, number> = {}
  for (const { bits } of places) for (const reg in bits) all[reg] = (all[reg] ?? 0) | bits[reg]!
  return all
}

/** A value of 32 bits, its low half in the first register. */
export const wide = (lowReg: number, highReg: number) => joined(0x10000, lowReg, highReg)

export function wideSigned(lowReg: number, highReg: number): Place {
  const place = wide(lowReg, highReg)
  return {
    ...place,
    read: (at) => toSigned(place.read(at), 32),
    write: (value, at) => place.write(value < 0 ? value + 2 ** 32 : value, at),
  }
}

/** A 32-bit floating-point number, its upper half in the first register. */
export function float(upperReg: number, lowerReg: number): Place {
  const place = wide(lowerReg, upperReg)
  const view = new DataView(new ArrayBuffer(4))
  return {
    bits: place.bits,
    read(at) {
      const value = place.read(at)
      if (value === undefined) return undefined
      view.setUint32(0, value)
      return Number(view.getFloat32(0).toPrecision(7))
    },
    write(value) {
      if (!Number.isFinite(value)) return undefined
      view.setFloat32(0, value)
      return [
        { reg: upperReg, val: view.getUint16(0) },
        { reg: lowerReg, val: view.getUint16(2) },
      ]
    },
  }
}

/** A time of day, in minutes since midnight; undefined if the registers hold no valid time. */
export const timeOfDay = (hour: At, minute: At): Place => ({
  ...joined(60, minute, hour),
  read(at) {
    const [hours, minutes] = [placeOf(hour).read(at)!, placeOf(minute).read(at)!]
    return hours <= 24 && minutes < 60 ? 60 * hours + minutes : undefined
  },
  write: (value, at) =>
    writeAll(
      [
        [placeOf(hour), Math.floor(value / 60)],
        [placeOf(minute), value % 60],
      ],
      at,
    ),
})
/** 08:30 is 256 × 30 + 8. */
export const hourLow = (reg: number) => timeOfDay(low(reg), high(reg))
/** 08:30 is 256 × 8 + 30. */
export const hourHigh = (reg: number) => timeOfDay(high(reg), low(reg))

/** A moment on the device's clock, as minutes since 1970 in the device's own zone. */
export function moment(...parts: [year: At, month: At, day: At, hour: At, minute: At]): Place {
  const places = parts.map(placeOf)
  return {
    bits: sharedBits(places),
    read(at) {
      const [year, month, day, hour, minute] = places.map((place) => place.read(at))
      if (!month || !day || year === undefined || hour === undefined || minute === undefined) return undefined
      return Date.UTC(year < 2000 ? year + 2000 : year, month - 1, day, hour, minute) / 60_000
    },
    write(value, at) {
      const [year, ...rest] = momentParts(value)
      return writeAll(
        places.map((place, index) => [place, [year! - 2000, ...rest][index]!]),
        at,
      )
    },
  }
}

/** Not in the device: only the page keeps it. */
const justSet = wide(-0x10000, -0x10001)
/** The clock of a device that doesn't tell its time: it shows what was just set, or the phone's time. */
export const phoneClock: Place = {
  bits: {},
  read: (at) => justSet.read(at) || Math.floor(Date.now() / 60_000) - new Date().getTimezoneOffset(),
  write: justSet.write,
}

export function momentParts(value: number) {
  const date = new Date(value * 60_000)
  return [date.getUTCFullYear(), date.getUTCMonth() + 1, date.getUTCDate(), date.getUTCHours(), date.getUTCMinutes()]
}
