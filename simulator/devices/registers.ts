import type { Order } from '../../device/order.ts'
import { fieldsOf } from '../../device/names.ts'
import { deviceType, isFact } from '../../device/facts.ts'
import { placeOf, writeAll, type Place, type RegisterValue, type Words } from '../../device/places.ts'
import type { CommandRow, ShowRow, ValueRow } from '../../device/rows.ts'
import type { World } from '../types.ts'
import type { Device } from './define.ts'
import { knowledgeOf } from './knowledge.ts'
import { typical } from './typical.ts'

type Valued = ValueRow | ShowRow | CommandRow
type Memory = Map<number, number>

export type Registers = Awaited<ReturnType<typeof registersOf>>

/** The registers of a device, the same for the cloud and for pages on its Wi-Fi. */
export async function registersOf(world: World, device: Device) {
  const { rows, order = -1, names = {}, address } = await knowledgeOf(device)
  const now = minutesOf(world.now())
  const fresh = () => firstWords(rows, { ...typical(device), [deviceType]: device.type }, now)
  const words = world.keep(`registers ${device.sn}`, fresh)

  // The clock of the device runs on from the time to which it was set.
  const clock = rows.find((row) => row.kind === 'clock')?.place
  const asked = world.keep(`clock ${device.sn}`, () => ({ at: now }))
  const display = world.keep(`display ${device.sn}`, () => ({ ahead: 0 }))
  const moment = clock?.read(reader(words))
  if (clock && moment && asked.at !== now) {
    for (const { reg, val } of clock.write(moment + now - asked.at, reader(words)) ?? []) words.set(reg, Number(val))
    asked.at = now
  }

  /** Writes all values, or none if one of them is refused. */
  function write(values: RegisterValue[] = []) {
    const next = new Map(words)
    for (const { reg, val } of values) next.set(Number(reg), Number(val) & 0xffff)
    if (!values.length || values.some(({ val }) => !/^-?\d+$/.test(String(val))) || !allowed(rows, words, next))
      return false
    const given = reader(new Map(values.map(({ reg, val }) => [Number(reg), Number(val)])))
    const isReset = rows.some((row) => isFactoryReset(row) && row.place.read(given) === row.value)
    for (const [reg, word] of isReset ? fresh() : next) words.set(reg, word)
    return true
  }

  return {
    words,
    /** By how many minutes the clock on its display is fast. */
    ahead: () => display.ahead,
    /** Older devices answer with values as they are shown. */
    list: (asShown = false) => inOrder(words, order, asShown),
    write,
    /** Year, month, day, hour and minute. */
    setClock(parts: unknown[]) {
      const [year, month, day, hour, minute] = parts.map(Number) as [number, number, number, number, number]
      const moment = Date.UTC((year % 2000) + 2000, month - 1, day, hour, minute) / 60_000
      // Some devices have a clock only on their display.
      const isTaken = (clock && !Object.keys(clock.bits).length) || write(clock?.write(moment, reader(words)))
      if (isTaken) display.ahead = moment - now
      return isTaken
    },
    /** Sets the address in the home network, which comes as lists or as one text. */
    setNetwork({ Data, IP, GW, SU }: Record<string, unknown>) {
      const parts = String(Data ?? [IP, GW, SU]).match(/\d+/g) ?? []
      const { ip = [], gateway = [], subnet = [] } = address ?? {}
      return !address || write([...ip, ...gateway, ...subnet].map((reg, index) => ({ reg, val: Number(parts[index]) })))
    },
    /** Changes a setting by its name. Undefined if the device has no such setting. */
    option(name: string, fields: Record<string, unknown>) {
      const setting = names[name]
      if (setting === undefined) return undefined
      const places = Object.entries(fieldsOf(setting))
      const values = places.map(([field, at]): [Place, number] => [placeOf(at), Number(fields[field])])
      return write(writeAll(values, reader(words)))
    },
  }
}

const isFactoryReset = (row: Valued): row is CommandRow =>
  row.kind === 'command' && /RestoreFactory|InverterE2PROM/i.test(String(row.label))

/** Minutes in local time, as in a device's clock. */
const minutesOf = (time: Date) => Math.floor(time.getTime() / 60_000) - time.getTimezoneOffset()

const reader =
  (words: Memory): Words =>
  (reg) =>
    words.get(reg) ?? 0

function inOrder(words: Memory, order: Order, asShown: boolean) {
  const list: number[] = Array.from({ length: 400 }, () => 0)
  if (typeof order === 'number') {
    for (const [reg, word] of words) if (reg + order >= 0 && !isFact(reg)) list[reg + order] = word
    return list
  }
  for (const [position, at] of Object.entries(order)) {
    const { scale = 1, read } = placeOf(at)
    const value = read(reader(words)) ?? 0
    list[Number(position)] = asShown ? value : Math.round(value * scale)
  }
  return list
}

/** Refuses values that no page could have sent, as they are outside of the limits of every row. */
function allowed(rows: Valued[], before: Memory, after: Memory) {
  const [was, is] = [reader(before), reader(after)]
  const verdicts = new Map<string, boolean>()
  for (const row of rows) {
    const value = row.place.read(is)
    if (value === row.place.read(was) || (row.when && !row.when(is, is))) continue
    const where = JSON.stringify(row.place.bits)
    verdicts.set(where, verdicts.get(where) || takes(row, value, after))
  }
  return [...verdicts.values()].every(Boolean)
}

function takes(row: Valued, value: number | undefined, held: Memory): boolean {
  if (value === undefined) return false
  const at = reader(held)
  if (row.kind === 'number') {
    // As on the page: a limit that the device doesn't tell is no limit of 0.
    const { spans } = typeof row.range === 'function' ? row.range((reg) => held.get(reg)) : row.range
    return !spans.length || spans.some(([min, max]) => value >= min && value <= max)
  }
  if (row.kind === 'choice') return codesOf(row, at).includes(value)
  if (row.kind === 'time') return value >= 0 && value <= 1440
  return row.kind !== 'command' || value === row.value
}

function codesOf({ options = {} }: Extract<Valued, { kind: 'choice' | 'show' }>, at: Words) {
  const list = Object.values(typeof options === 'function' ? options(at) : options)
  return list.flatMap((option) => (typeof option === 'number' ? option : option.unsaved ? [] : option.code))
}

/** The registers of a new device: each row has a sensible value within its limits. */
function firstWords(rows: Valued[], known: Record<number, number>, now: number): Memory {
  const words: Memory = new Map(Object.entries(known).map(([reg, word]) => [Number(reg), word]))
  const taken = new Map([...words.keys()].map((reg) => [reg, 0xffff]))
  for (const row of rows) {
    const bits = Object.entries(row.place.bits).map(([reg, mask]) => [Number(reg), mask] as const)
    for (const [reg] of bits) if (!words.has(reg)) words.set(reg, 0)
    const value = bits.some(([reg, mask]) => (taken.get(reg) ?? 0) & mask)
      ? undefined
      : firstValue(row, reader(words), now)
    if (value === undefined) continue
    for (const { reg, val } of row.place.write(value, reader(words)) ?? [])
      if (reg in row.place.bits) words.set(reg, Number(val) & 0xffff)
    for (const [reg, mask] of bits) taken.set(reg, (taken.get(reg) ?? 0) | mask)
  }
  return words
}

/** Usual values of the grid in V, Hz and s, and what a battery keeps in %, by the label of the row. */
const usual: [RegExp, number][] = [
  [/^(Min_?Soc|minimumBatterySOC)$/i, 10],
  [/^maximumBatterySOC$/, 100],
  [/^(Over|Under)(Voltage|Frequency)Time/i, 0.2],
  [/^OverVoltage/i, 264],
  [/^UnderVoltage/i, 184],
  [/^(OverFrequency|TripFrequency)/i, 51.5],
  [/^UnderFrequency/i, 47.5],
  [/^(VoltageLimit|TripVoltage)/i, 253],
]

function firstValue(row: Valued, at: Words, now: number) {
  const label = String(row.label).split('.').at(-1)!
  const known = usual.find(([name]) => name.test(label))?.[1]
  if (row.kind === 'show' && !row.options) return known ?? (row.place.view ? undefined : 20)
  if (row.kind === 'number') {
    const { spans, scale, unit } = typeof row.range === 'function' ? row.range(at) : row.range
    const value = known && unit === 'ms' ? 1000 * known : known
    if (value && spans.some(([min, max]) => value >= min && value <= max)) return value
    return spans[0] ? middle(...spans[0], scale) : 1
  }
  // An inverter that gives power is switched on: that is the second option.
  if (row.label === 'SystemSwitch' && row.kind === 'choice') return codesOf(row, at)[1]
  if (row.kind === 'choice' || (row.kind === 'show' && !row.place.view)) return codesOf(row, at)[0]
  if (row.kind === 'time') return /end/i.test(String(row.label)) ? 6 * 60 : 60
  if (row.kind === 'clock') return now
}

/** A round number near the middle of a range. */
function middle(min: number, max: number, scale: number) {
  const exact = min + (max - min) / 2
  const digits = [1, 2, 3, 4].map((count) => Number(exact.toPrecision(count)))
  return digits.find((value) => value >= min && value <= max && Number.isInteger(value * scale)) ?? min
}
