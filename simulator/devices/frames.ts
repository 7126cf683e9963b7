import { reads } from '../../device/frames.ts'
import { codes } from '../../device/nationStandards.ts'
import type { RegisterValue } from '../../device/places.ts'
import { dayOf, hourOf } from '../home/days.ts'
import { sunlight } from '../home/weather.ts'
import type { World } from '../types.ts'
import type { Device } from './define.ts'
import { registersOf } from './registers.ts'

// The device's side of the byte frames that micro inverters speak.

const domainStart = 64
const words = 129
const facts = 130
const alarms = 131

/** Every frame begins with two dollar signs, which are "JC" in Base64. */
export const isFrame = (text: string) => text.startsWith('JC')

export async function answerFrame(world: World, device: Device, text: string) {
  const bytes = [...Buffer.from(text, 'base64')]
  const [kind, size = 0] = bytes.slice(domainStart)
  const registers = await registersOf(world, device)
  const forModule = bytes[6] !== device.category
  if (kind === reads.live) return reply(words, liveWords(device, world.now()).flatMap(little))
  if (kind === reads.alarms) return reply(alarms, [0])
  if (kind === reads.settings) return reply(words, registers.list().flatMap(little))
  if (!size) return reply(facts, forModule ? [0, ...ascii('V1.023')] : deviceFacts(device))
  return reply(facts, [], !world.switches.refuseWrites && registers.write(items(bytes.slice(domainStart + 3))) ? 0 : 1)
}

const little = (value: number) => [value & 0xff, (value >> 8) & 0xff]
const ascii = (text: string) => [...Buffer.from(text)]

function reply(kind: number, payload: number[], state = 0) {
  const head = [0x24, 0x24, ...Array.from({ length: 27 }, () => 0), 0]
  const body = [...little(payload.length + 5), kind, 0, state, ...little(payload.length), ...payload]
  // Pages don't check the checksum of an answer, so it is 0.
  return Buffer.from([...head, ...body, 0, 0]).toString('base64')
}

/** The frame with the grid standard in use, followed by all available ones by country. */
export function standardsFrame(current = 0) {
  const entry = (code: number) => [...little(code >> 8), ...little(code & 0xff)]
  const { EN50549_10, TOR, Ireland, Estonia, Lithuania } = codes
  const offered = [EN50549_10, TOR, Ireland, Estonia, Lithuania].flatMap(entry)
  const head = [0x24, 0x24, ...Array.from({ length: 48 }, () => 0)]
  return Buffer.from([...head, ...entry(current), 0, 0, ...offered, 0, 0]).toString('base64')
}

const deviceFacts = ({ sn }: Device) => [
  ...ascii(sn.padEnd(21, '\0')),
  ...[0, 0, 2, 15],
  ...Array.from({ length: 25 }, () => 0),
  ...[2, 4],
]

/** Reads a list of values: first their number, then for each the register, the number of bytes, and the value. */
function items([count = 0, ...rest]: number[]): RegisterValue[] {
  const number = (at: number, size: number) =>
    rest.slice(at, at + size).reduce((sum, byte, index) => sum + byte * 256 ** index, 0)
  const values: RegisterValue[] = []
  for (let at = 0; values.length < count;) {
    const [reg, size] = [number(at, 2), number(at + 2, 2)]
    values.push({ reg, val: number(at + 4, size) })
    at += 4 + size
  }
  return values
}

/** The present values of the panels, with small variations. */
function liveWords({ type }: Device, now: Date) {
  const sun = sunlight(100, dayOf(now))(hourOf(now))
  const panels = type === 29 ? 4 : 2
  const each = (value: number, spread: number) =>
    Array.from({ length: panels }, (_, panel) => Math.round(value + spread * Math.sin(now.getTime() / 9000 + panel)))
  const powers = each(420 * sun, 12 * sun)
  const power = powers.reduce((sum, value) => sum + value)
  const rest = [0, 18342, 0, 31, 0, 41]
  return [2301, Math.round(power / 23), power, 5001, ...each(340, 4), ...each(125 * sun, 3 * sun), ...powers, ...rest]
}
