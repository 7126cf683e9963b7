import { poll } from '../../../base/poll.ts'
import { addWords, t, type Texts } from '../../../base/words.ts'
import type { How } from '../../../base/page.ts'
import { turnsOf, type Channel, type Outcome } from '../../../device/channels.ts'
import { wordsIn, type Order } from '../../../device/order.ts'
import { momentParts, type RegisterValue } from '../../../device/places.ts'
import { asTheyStand, type Numbering, ours, theirs } from '../../../device/registers.ts'
import { post } from '../../shell/calls.ts'
import type { Fields } from '../../shell/cloud.ts'
import { askInverter, isTaken, setClock } from '../../shell/onSite.ts'
import { acknowledged, isAcknowledged, issued, sendDeviceCommand } from './command.ts'
import { getParamInit, setParamData, type TopicReply } from './requests.ts'

/*
 * How pages reach the registers of a device: a channel for `openDevice`, by kind of device. Most lead through the cloud,
 * which keeps the device's answer under a topic until it is asked for.
 */

/** What `usePage` gives. Reading ends when the page is left, unless a save needs it; a write is waited for all the same. */
interface Visited {
  readonly signal: AbortSignal
}

type About = Record<'wifiSn' | 'deviceSn', string>

/** Opens the channel to the device that the page's address names. `numbers` tells which registers are only guessed. */
export type Registers = (page: Visited & { param(name: string): string }, about: About, numbers?: Numbering) => Channel

interface Requests {
  read(how: How): Promise<Map<number, number> | undefined>
  write(regData: RegisterValue[]): Promise<Outcome>
}

/** `device/` has message keys of its own: here they get the texts of this front end's catalog. */
let words: Texts | undefined
const nameWords = (): Texts => ({
  Add: t('add'),
  Cancel: t('baseDialog.cancel'),
  Delete: t('baseDialog.delete'),
  InvNoResponse: t('EVChange.deviceTimeOut'),
  NoNetwork: t('deviceDetail.ensureMobileNetwork'),
  NoEntries: t('heatPumpDetail.noPeriod'),
  NoSettings: t('noData'),
  OK: t('baseDialog.ok'),
  OnlyShown: '--',
  PullingText: t('pullingTip'),
  Range: t('meter.rang'),
  refreshSuccee: t('refreshSuccess'),
  Save: t('operations.save'),
  SetFaild: t('meter.setFailed'),
  SetSuccess: t('operateMessage.info14'),
  Tip: t('siteLiveData.tips'),
})

function channel(
  page: Visited,
  { wifiSn }: About,
  { read, write }: Requests,
  numbers = asTheyStand,
  isOrdered = false,
): Channel {
  addWords((words ??= nameWords()), 'own')
  return {
    turns: turnsOf(wifiSn),
    async read(isNeeded) {
      const held = await read({ signal: isNeeded ? undefined : page.signal })
      return held && ours(held, numbers, isOrdered)
    },
    write: (values) => write(theirs(values, numbers)),
    setClock: async () => 'refused',
    option: async () => 'refused',
  }
}

/** For chargers and adapter boxes. The order is a function where the kind of device is known only once it has answered. */
export function topicRegisters(
  page: Visited,
  about: About & Record<string, unknown>,
  order: Order | (() => Order),
  numbers?: Numbering,
  /** Milliseconds between two questions for what was read. */
  every?: number,
): Channel {
  const requests: Requests = {
    async read(how) {
      const topic = await getParamInit(about, how)
      const answer = await acknowledged(topic, how, every)
      return wordsIn(answer?.content, typeof order === 'function' ? order() : order)
    },
    async write(regData) {
      const isTaken = await isAcknowledged((how) => setParamData({ ...about, regData }, how))
      return isTaken ? 'done' : 'unanswered'
    },
  }
  return channel(page, about, requests, numbers, typeof order !== 'number')
}

interface PumpReply {
  /** There is no answer yet: ask again after `interval` seconds. */
  nextQuery?: boolean
  interval?: number
  ackCode?: number | string
  settingAck?: number | string
  content?: unknown[]
}

const pump = {
  init: post<TopicReply>('/helvan/v1/setPump/init'),
  setting: post<TopicReply>('/helvan/v1/setPump/setting'),
  queryContentAsync: post<PumpReply>('/helvan/v1/ack/queryContentAsync'),
  queryAck: post<PumpReply>('/helvan/v1/ack/queryAck'),
}
const isZero = (code: unknown) => String(code) === '0'

/** In milliseconds. After that a heat pump counts as silent, even if the cloud says to ask again. */
const patience = 120_000

/** Asks as often as the cloud says. Once the page was left, a write is asked about six more times. */
function untilAnswered(ask: () => Promise<PumpReply>, page: Visited, signal?: AbortSignal) {
  const visit = page.signal
  const began = Date.now()
  let sinceLeft = 0
  return poll({
    ask,
    done: ({ nextQuery }) => !nextQuery || Date.now() - began > patience || (visit.aborted && ++sinceLeft > 5),
    every: ({ interval }) => Math.max(1, Number(interval) || 1) * 1000,
    tries: Infinity,
    signal,
  })
}

/** For heat pumps, which answer one group of registers at a time. */
export function pumpRegisters(
  page: Visited,
  { wifiSn, deviceSn }: About,
  groups: Record<number, Order>,
  numbers?: Numbering,
): Channel {
  const about = { wifiSn, deviceSn, deviceType: 1 }
  async function readGroup(group: string, order: Order, how: How) {
    const { topic } = await pump.init({ ...about, useType: 8, queryCodes: [Number(group)] }, how)
    const question = { topic, protocolType: 3 }
    const answer = await untilAnswered(() => pump.queryContentAsync(question, how), page, how.signal)
    return isZero(answer?.ackCode) ? wordsIn(answer!.content, order) : undefined
  }
  const requests: Requests = {
    async read(how) {
      const found = await Promise.all(Object.entries(groups).map(([group, order]) => readGroup(group, order, how)))
      return found.includes(undefined) ? undefined : new Map(found.flatMap((words) => [...words!]))
    },
    async write(tspModels) {
      const task = await issued((how) => pump.setting({ ...about, tspModels }, how))
      if (!task) return 'unanswered'
      const question = { topic: task.topic, wifiSn, protocolType: 3 }
      const answer = await untilAnswered(() => pump.queryAck(question, { quiet: true }), page).catch(() => undefined)
      if (!answer || answer.nextQuery) return 'unanswered'
      return isZero(answer.settingAck) ? 'done' : 'refused'
    },
  }
  return { ...channel(page, about, requests, numbers), unread: 'heatPumpDetail.dataAcquisitionFailed' }
}

/** The requests of a device that keeps its settings as one list. */
interface ListRequests {
  /** Where a command goes, and where its answer is asked for. */
  command: string
  answer: string
  device: { category: number; deviceType: number }
  /** Further fields of the command, and of the question for its answer. */
  commanded?: Fields
  asked?: Fields
}
interface Listed {
  loadData?: { value?: unknown }[]
  settingAck?: number | string
}

/**
 * The lists as their devices were last heard to hold them, and when they were read. The pages of a device share its list:
 * each writes back what the others have changed.
 */
const heard = new Map<string, { list: { value?: unknown }[]; at: number }>()

/** For devices that take their list of settings back whole. A setting's register is its place in the list. */
export function listRegisters({ command, answer, device, commanded, asked }: ListRequests): Registers {
  return (page, _, numbers) => {
    const about = { wifiSn: page.param('wifiSn'), deviceSn: page.param('sn') }
    const key = [command, ...Object.values(about)].join()
    function tell(commandType: 1 | 2, fields: Fields = {}, how?: How) {
      const body = { protocolType: 1, ...device, ...about, commandType }
      return sendDeviceCommand<Listed>(
        { path: command, body: { ...body, ...commanded, ...fields } },
        { path: answer, body: { ...body, ...asked } },
        how,
      )
    }
    async function readList(how?: How) {
      heard.delete(key)
      const { loadData } = await tell(2, {}, how)
      const now = { list: loadData ?? [], at: Date.now() }
      heard.set(key, now)
      return now
    }
    async function write(values: RegisterValue[]): Promise<Outcome> {
      // What isn't changed goes back as it was read. After a minute it is read again: another phone may have changed it.
      const held = heard.get(key)
      const now = held && Date.now() - held.at < 60_000 ? held : await readList()
      const { list } = now
      if (values.some(({ reg }) => !list[reg])) return 'refused'
      heard.delete(key) // until the device has taken the changes
      for (const { reg, val } of values) list[reg] = { ...list[reg], value: String(val) }
      const answer = await issued((how) => tell(1, { settingList: list }, how))
      if (!answer) return 'unanswered'
      if (!isZero(answer.settingAck)) return 'refused'
      heard.set(key, now)
      return 'done'
    }
    const requests: Requests = {
      async read(how) {
        const { list } = await readList(how)
        const values = list.map(({ value }) => value)
        return wordsIn(values, 0)
      },
      write: (values) => write(values).catch(() => 'unanswered'),
    }
    return channel(page, about, requests, numbers)
  }
}

const outcomeOf = (reply: Promise<unknown>): Promise<Outcome> =>
  reply.then(
    (said) => (isTaken(said) ? 'done' : 'refused'),
    () => 'unanswered',
  )

/** For a device whose own Wi-Fi the phone has joined. */
export const siteRegisters: Registers = (page, about, numbers) => ({
  ...channel(
    page,
    about,
    {
      read: async () => wordsIn(await askInverter('ReadSetData', undefined, 30_000).catch(() => undefined), -1),
      write: (values) => outcomeOf(askInverter('setReg', { num: values.length, Data: values })),
    },
    numbers,
  ),
  setClock: (moment) => outcomeOf(setClock([...momentParts(moment), 0])),
})
