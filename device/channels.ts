import { twoDigits } from '../base/digits.ts'
import { session } from '../base/storage.ts'
import { localPost, type Fields } from './local.ts'
import { momentParts, placeOf, type Place, type RegisterValue, type Words } from './places.ts'
import type { Manner } from './rows.ts'

/**
 * Busy: the device is importing a grid standard. Unanswered: nobody knows whether the device took the write.
 * A refusal can come with its reason, a message key.
 */
export type Outcome = 'done' | 'busy' | 'refused' | 'unanswered' | { refused: string }

/** How a page talks with a device. All that differs between the roads to it, and between its protocols, ends here. */
export interface Channel {
  /** The words of the registers, or nothing when the device didn't answer. */
  read(): Promise<Map<number, number> | undefined>
  /** The places are those that the values were written through: they know the scales. */
  write(values: RegisterValue[], manner?: Manner, places?: Place[]): Promise<Outcome>
  /** Pages read again after each accepted write, for the device may have changed more than it was told. */
  readsBack?: true
  setClock(moment: number): Promise<Outcome>
  /** What has a name of its own, and is no register. */
  option(name: string, fields: Fields): Promise<Outcome>
}

type At = number | Place

/**
 * What the list that a device answers with holds: the registers in turn, each at its own number moved by so many
 * places (-1 where the list begins with register 1), or at each of its positions another place.
 */
export type Order = number | Record<number, At>

/**
 * How older devices call their settings: the fields of each, and where their values stand. A setting that has only a
 * place is one of those that go out under a common name.
 */
export type Names = Record<string, At | Record<string, At>>

/** Such tables can still be on their way when the device is asked. */
type Coming<T> = T | Promise<T>

/** What a front end knows of its cloud and of the device that its pages are about. */
export interface Cloud {
  /** Rejects when no answer comes. */
  post(path: string, body: Fields, patience?: number): Promise<unknown>
  device(): { tokenId: string; sn: string; inverterSn: string; deviceType?: number }
}

interface Envelope {
  success?: boolean
  code?: number | string
  result?: unknown
}

/** Older devices answer with values as they are shown, newer ones with the words of their registers. */
async function ordered(asking: Promise<unknown>, coming: Coming<Order>, asShown = false) {
  const [answer, order] = await Promise.all([asking, coming])
  if (!Array.isArray(answer) || !answer.length) return undefined
  const words = new Map<number, number>()
  const missing: number[] = []
  for (const [position, given] of answer.entries()) {
    if (typeof order !== 'number' && !(position in order)) continue
    const place = placeOf(typeof order === 'number' ? position - order : order[position]!)
    const registers = Object.keys(place.bits).map(Number)
    const value = Number.parseFloat(given)
    const isWord = !asShown && !Number.isNaN(value) && registers.length === 1 && place.bits[registers[0]!] === 0xffff
    const shown = asShown ? value : value / (place.scale ?? 1)
    const found = isWord ? [{ reg: registers[0]!, val: value }] : place.write(shown, (reg) => words.get(reg) ?? 0)
    if (!found) missing.push(...registers)
    for (const { reg, val } of found ?? []) words.set(reg, Number(val))
  }
  // What the answer leaves out is unread, with all that shares its register: it never looks like a zero.
  for (const reg of missing) words.delete(reg)
  return words
}

/** A call that ends without an answer has an outcome too. */
async function ended(call: Promise<unknown>, judge: (answer: never) => Outcome): Promise<Outcome> {
  try {
    return judge((await call) as never)
  } catch {
    return 'unanswered'
  }
}

/** Through the cloud: who is asked, and how the cloud says yes. */
function cloudRoad({ post, device }: Cloud) {
  const judge = ({ success, code }: Envelope): Outcome => (success ? 'done' : Number(code) === 2 ? 'busy' : 'refused')
  return {
    async read(path: string) {
      const { tokenId, sn, inverterSn, deviceType } = device()
      const answer = await post(path, { tokenId, sn, inverterSn, deviceType }).catch(() => undefined)
      return (answer as Envelope | undefined)?.result
    },
    send(path: string, optType: string, fields: Fields, { untyped, patience }: Manner = {}) {
      const { tokenId, sn, inverterSn, deviceType } = device()
      const body = { optType, sn, inverterSn, ...(!untyped && { deviceType }), tokenId, ...fields }
      return ended(post(path, body, patience), judge)
    },
  }
}

/** On the device's own Wi-Fi: its password goes with every request, and a yes is a text that begins with Y. */
const localRoad = {
  pwd: () => session('bdPwd'),
  read: () => localPost({ optType: 'ReadSetData', pwd: localRoad.pwd() }).catch(() => undefined),
  send: (optType: string, fields: Fields, { patience }: Manner = {}) =>
    ended(localPost({ optType, pwd: localRoad.pwd(), ...fields }, patience), (answer: unknown) =>
      String(answer).startsWith('Y') ? 'done' : 'refused',
    ),
}

export function cloudRegisters(cloud: Cloud, order: Coming<Order>): Channel {
  const road = cloudRoad(cloud)
  const path = '/settingnew/paramSet'
  return {
    read: () => ordered(road.read('/settingnew/paramInit'), order),
    write: (values, manner) => road.send(path, 'setReg', { num: values.length, Data: JSON.stringify(values) }, manner),
    setClock(moment) {
      const [year, ...rest] = momentParts(moment)
      return road.send(path, 'setRTC', { YMDHMS: [year! - 2000, ...rest.map(twoDigits)] })
    },
    option: (name, fields) => road.send(path, name, fields),
  }
}

export function localRegisters(order: Coming<Order>): Channel {
  return {
    read: () => ordered(localRoad.read(), order),
    write(values, manner) {
      const texts = values.map(({ reg, val }) => ({ reg, val: String(val) }))
      const registers = JSON.stringify({ num: values.length, Data: texts })
      return localRoad.send('setReg', { [manner?.field ?? 'data']: registers }, manner)
    },
    setClock(moment) {
      const [year, ...rest] = momentParts(moment)
      return localRoad.send('setRTC', { YMDHMS: [year! - 2000, ...rest] })
    },
    option: localRoad.send,
  }
}

/** A setting that has only a place is the Value of one that goes out under the common name. */
export const fieldsOf = (setting: Names[string]) =>
  typeof setting === 'number' || 'bits' in setting ? { Value: setting as At } : (setting as Record<string, At>)

/** The setting that owns these registers, as an older device wants to hear it. */
function named(values: RegisterValue[], names: Names): [name: string, fields: Fields] | undefined {
  const at: Words = (reg) => values.find((value) => value.reg === reg)?.val as number | undefined
  for (const [name, setting] of Object.entries(names)) {
    const fields = fieldsOf(setting)
    const found = Object.entries(fields).map(([field, place]) => [field, placeOf(place).read(at)] as const)
    if (found.some(([, value]) => value === undefined)) continue
    const known = Object.fromEntries(found)
    return fields === setting ? [name, known] : ['newParaSetting', { subOption: name, ...known }]
  }
}

const clockFields = (moment: number) => {
  const [year, month, day, hour, minute] = momentParts(moment).map(twoDigits)
  return { year, month, day, hour, minute }
}

const byName = (names: Coming<Names>, send: (name: string, fields: Fields, manner?: Manner) => Promise<Outcome>) => ({
  async write(values: RegisterValue[], manner?: Manner): Promise<Outcome> {
    const setting = named(values, await names)
    return setting ? send(...setting, manner) : 'refused'
  },
  setClock: (moment: number) => send('RTC', clockFields(moment)),
  option: send,
})

/** The list comes as text; what else comes is no answer. */
const listed = (answer: unknown) =>
  typeof answer === 'string' && answer.startsWith('[') ? JSON.parse(answer) : undefined

/** The older protocol: settings have names, and the answer holds values as they are shown. */
export function cloudNames(cloud: Cloud, order: Coming<Order>, names: Coming<Names>): Channel {
  const road = cloudRoad(cloud)
  return {
    read: () => ordered(road.read('/setting/paramInit').then(listed), order, true),
    ...byName(names, (...setting) => road.send('/setting/paramSet', ...setting)),
  }
}

export const localNames = (order: Coming<Order>, names: Coming<Names>): Channel => ({
  read: () => ordered(localRoad.read(), order, true),
  ...byName(names, localRoad.send),
})
