/** A register and what is written to it; some settings go out as the text that was typed. */
export interface RegisterValue {
  reg: number
  val: number | string
}

/** The device's registers as a page knows them: undefined while unread. */
export type Words = (register: number) => number | undefined

/** Some answers write their words as texts, which would be joined where they are to be added. */
export function numberOf(value: number | string | null | undefined) {
  const number = value === null || value === '' ? NaN : Number(value)
  return Number.isNaN(number) ? undefined : number
}

/** Where a value lives in the registers, both ways. */
export interface Place {
  /** The bits that it takes of each register. */
  bits: Record<number, number>
  /** How many steps of the register make one of the unit shown. */
  scale?: number
  /** Another way to see a register that has a row of its own: where a choice stands that can't be saved. */
  view?: number
  /** Older devices, which take settings by name, want two digits here. */
  padded?: true
  read(at: Words): number | undefined
  /** Nothing when the value doesn't fit, or when a neighbour in the same register is unread. */
  write(value: number, at: Words): RegisterValue[] | undefined
  /** What goes out for a value that has a command of its own, and is saved by itself. */
  sent?(value: number): RegisterValue[]
}

/** A register, or what it takes of some. */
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

/** What is read for the sake of others, and never written. */
export const onlyRead = (reg: number): Place => ({ bits: {}, read: (at) => at(reg), write: () => [] })

/** Another way to see a register that has a row of its own: the kind of a battery by its model, say. */
export function view(at: At, read: Place['read']): Place {
  const place = placeOf(at)
  const picked = -registersIn(place)[0]!
  return { ...place, view: picked, read: (at) => at(picked) ?? read(at) }
}

export const placeOf = (at: At): Place => (typeof at === 'number' ? register(at) : at)

/** A whole register that goes below zero. The device wants the minus sign, not its bits. */
export const signed = (reg: number): Place => ({
  bits: { [reg]: WORD },
  read: (at) => toSigned(at(reg), 16),
  write: (val) => (within(val, -0x8000, 0x7fff) ? [{ reg, val }] : undefined),
})

const toSigned = (value: number | undefined, size: number) =>
  value !== undefined && value >= 2 ** (size - 1) ? value - 2 ** size : value

/** A few bits of a register, which the others keep sharing. */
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

/** A code of digits: 123 is the code 0123, and goes out as this text. */
export const digits = (reg: number, length = 4): Place => ({
  ...register(reg),
  write: (value) =>
    within(value, 0, Math.min(WORD, 10 ** length - 1))
      ? [{ reg, val: String(value).padStart(length, '0') }]
      : undefined,
})

/** A code of digits as their characters, two in each register, the first of them in its low byte. */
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

/** The hour or the minute of a time that goes out by name. */
export const padded = (at: At): Place => ({ ...placeOf(at), padded: true })

/** Some values go out as the text that was typed. */
export const typed = (place: Place): Place => ({
  ...place,
  write: (value, at) => place.write(value, at)?.map(({ reg, val }) => ({ reg, val: String(val) })),
})

/** A value that other registers go before in the same write: the time of a boost also says which boost it is. */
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

/** A value that the register counts in other steps. What lies between two steps is cut off, never added. */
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

/** Writes several values as one. Those that share a register see each other. */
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

/** One value in two places: `size` steps of the first make one of the second. */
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

/** A fraction as the device's processor keeps it, its upper half in the first register. */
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

/** Times of day are minutes since midnight. One that was never set can hold anything, and is none. */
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

/** No register: only the page keeps it. */
const justSet = wide(-0x10000, -0x10001)
/** Where a device tells no time of its own, its clock is shown as the phone's, or as it was just set. */
export const phoneClock: Place = {
  bits: {},
  read: (at) => justSet.read(at) || Math.floor(Date.now() / 60_000) - new Date().getTimezoneOffset(),
  write: justSet.write,
}

export function momentParts(value: number) {
  const date = new Date(value * 60_000)
  return [date.getUTCFullYear(), date.getUTCMonth() + 1, date.getUTCDate(), date.getUTCHours(), date.getUTCMinutes()]
}
