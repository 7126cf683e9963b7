import { twoDigits } from '../base/digits.ts'
import { pause } from '../base/poll.ts'
import { session } from '../base/storage.ts'
import { localPost, type Fields } from './local.ts'
import { completed, wordsIn, type Order } from './order.ts'
import { momentParts, type Place, type RegisterValue } from './places.ts'
import { asTheyStand, ours, theirs, type Numbering } from './registers.ts'

/**
 * Busy: the device is importing a grid standard. Unanswered: nobody knows whether the device took the write.
 * A refusal can come with its reason, as a label.
 */
export type Outcome = 'done' | 'busy' | 'refused' | 'unanswered' | { refused: string }

/** How the request of a row differs from the usual one. */
export interface Manner {
  /** On the device's own Wi-Fi some rows put their registers under a field with a capital letter. */
  field?: 'Data'
  /** Through the cloud some rows leave the device type out. */
  untyped?: true
  /** How long to wait for the answer, in milliseconds. */
  patience?: number
}

/**
 * How a page talks with a device, whatever the protocol, and whether through the cloud or on the device's own Wi-Fi.
 */
export interface Channel {
  /**
   * The words of the registers, or nothing when the device didn't answer. If a save needs them (`isNeeded`), the page may
   * be left meanwhile.
   */
  read(isNeeded?: boolean): Promise<Map<number, number> | undefined>
  /** `places` are those that the values belong to: they know the scales. */
  write(values: RegisterValue[], manner?: Manner, places?: Place[]): Promise<Outcome>
  /** The device is read again after each write, because it may have changed other values, too. */
  readsBack?: true
  /** The message when nothing could be read, if not "no answer": a message key. */
  unread?: string
  setClock(moment: number, manner?: Manner): Promise<Outcome>
  /** Writes a setting that has a name instead of a register. */
  option(name: string, fields: Fields): Promise<Outcome>
  /** The cloud that it leads through: undefined on the device's own Wi-Fi. */
  cloud?: Cloud
  /** The queue that all pages of the same device share. */
  turns?: Turns
}

/**
 * One request at a time to each device, even when the page changes: the next page reads what the last one has written.
 */
export interface Turns {
  last: Promise<unknown>
  /** Ends with all that is being saved. */
  saved?: Promise<unknown>
  /** How many writes have gone out to it. */
  writes: number
}
const underWay = new Map<string, Turns>()

/** Each dongle has a queue of its own: a slow device doesn't hold up another one. */
export function turnsOf(dongle: string): Turns {
  const turns = underWay.get(dongle) ?? { last: Promise.resolve(), writes: 0 }
  underWay.set(dongle, turns)
  return turns
}

/** On site some devices need a moment between two pages. */
export function rested(channel: Channel): Channel {
  let rest: Promise<void> | undefined
  return { ...channel, read: (isNeeded) => (rest ??= pause(1000)).then(() => channel.read(isNeeded)) }
}

/** Tables may still be loading while the device is already being asked. */
export type Coming<T> = T | Promise<T>

/** A front end's cloud, for one device. It stays with that one, even when the user has gone on to another. */
export interface Cloud {
  /** Rejects when no answer comes. */
  post(path: string, body: Fields, patience?: number): Promise<unknown>
  /** Newer services: they take JSON. */
  ask?(path: string, body: Fields): Promise<unknown>
  device: { tokenId: string; sn: string; inverterSn: string; deviceType?: number }
}

interface Envelope {
  success?: boolean
  code?: number | string
  result?: unknown
}

/** The answer of a device, under our register numbers. */
export async function ordered(
  asking: Promise<unknown>,
  coming: Coming<Order>,
  numbers: Coming<Numbering>,
  asShown = false,
) {
  const [answer, known, numbering] = await Promise.all([asking, coming, numbers])
  const order = completed(known, numbering)
  const words = wordsIn(answer, order, asShown)
  return words && ours(words, numbering, typeof order !== 'number')
}

/** The outcome of a request, also when no answer comes. */
async function ended(call: Promise<unknown>, judge: (answer: never) => Outcome): Promise<Outcome> {
  try {
    return judge((await call) as never)
  } catch {
    return 'unanswered'
  }
}

/** Requests through the cloud. */
export function cloudRequests({ post, device: { tokenId, sn, inverterSn, deviceType } }: Cloud) {
  /** Only the service for registers says so, and chargers have no grid standard to take over. */
  const isBusy = (path: string, code: unknown) =>
    path.startsWith('/settingnew/') && Number(code) === 2 && deviceType !== 4
  return {
    async read(path: string) {
      const answer = await post(path, { tokenId, sn, inverterSn, deviceType }).catch(() => undefined)
      return (answer as Envelope | undefined)?.result
    },
    send(path: string, optType: string, fields: Fields, { untyped, patience }: Manner = {}) {
      const body = { optType, sn, inverterSn, ...(!untyped && { deviceType }), tokenId, ...fields }
      return ended(post(path, body, patience), ({ success, code }: Envelope) =>
        success ? 'done' : isBusy(path, code) ? 'busy' : 'refused',
      )
    },
  }
}

/** Writes the texts of a device, which are numbered from 0. */
export const setString = (cloud: Cloud, texts: string[]) =>
  cloudRequests(cloud).send('/settingnew/setModule', 'setString', {
    num: texts.length,
    stringData: JSON.stringify(texts.map((val, reg) => ({ reg, val }))),
  })

/**
 * Requests on the device's own Wi-Fi. Each one carries the password, and the answer to a successful write begins with
 * Y. Once the phone has joined another device's Wi-Fi, requests for the first one are no longer sent.
 */
export function localRequests() {
  const joined = session('RegSN')
  async function post(optType: string, fields: Fields, patience?: number) {
    if (session('RegSN') !== joined) throw new Error(`The phone has left ${joined}`)
    return localPost({ optType, pwd: session('bdPwd'), ...fields }, patience)
  }
  return {
    turns: turnsOf(joined),
    read: () => post('ReadSetData', {}).catch(() => undefined),
    send: (optType: string, fields: Fields, { patience }: Manner = {}) =>
      ended(post(optType, fields, patience), (answer: { code?: number } | string | null) => {
        if (String(answer).startsWith('Y')) return 'done'
        // Trying again wouldn't help: somebody has changed the password.
        return (answer as { code?: number } | null)?.code === 401 ? { refused: 'LoginExpired' } : 'refused'
      }),
  }
}

export function cloudRegisters(
  cloud: Cloud,
  order: Coming<Order>,
  numbering: Coming<Numbering> = asTheyStand,
): Channel {
  const requests = cloudRequests(cloud)
  const path = '/settingnew/paramSet'
  return {
    cloud,
    turns: turnsOf(cloud.device.sn),
    read: () => ordered(requests.read('/settingnew/paramInit'), order, numbering),
    async write(values, manner) {
      const Data = JSON.stringify(theirs(values, await numbering))
      return requests.send(path, 'setReg', { num: values.length, Data }, manner)
    },
    setClock(moment, manner) {
      const [year, ...rest] = momentParts(moment)
      return requests.send(path, 'setRTC', { YMDHMS: [year! - 2000, ...rest.map(twoDigits)] }, manner)
    },
    option: (name, fields) => requests.send(path, name, fields),
  }
}

export function localRegisters(order: Coming<Order>, numbering: Coming<Numbering> = asTheyStand): Channel {
  const { turns, read, send } = localRequests()
  return {
    turns,
    read: () => ordered(read(), order, numbering),
    async write(values, manner) {
      const texts = theirs(values, await numbering).map(({ reg, val }) => ({ reg, val: String(val) }))
      const registers = JSON.stringify({ num: values.length, Data: texts })
      return send('setReg', { [manner?.field ?? 'data']: registers }, manner)
    },
    setClock(moment) {
      const [year, ...rest] = momentParts(moment)
      return send('setRTC', { YMDHMS: [year! - 2000, ...rest] })
    },
    option: send,
  }
}
