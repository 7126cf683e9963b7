import { localPost } from './local.ts'
import { momentParts, type RegisterValue } from './places.ts'
import type { Manner } from './rows.ts'

/** Busy: the device is importing a grid standard. Unanswered: nobody knows whether the device took the write. */
export type Outcome = 'done' | 'busy' | 'refused' | 'unanswered'

/** How a page talks with a device. All that differs between the cloud and the device's own Wi-Fi ends here. */
export interface Channel {
  /** The words of the registers, or nothing when the device didn't answer. */
  read(): Promise<Map<number, number> | undefined>
  write(values: RegisterValue[], manner?: Manner): Promise<Outcome>
  /** Settings that a device takes by their name. */
  option(name: string, fields: Fields): Promise<Outcome>
  setClock(moment: number): Promise<Outcome>
}
type Fields = Record<string, unknown>

/**
 * Where a register stands in the list that a device answers with: at its own number moved by so many places
 * (-1 where the list begins with register 1), or each at a place of its own.
 */
export type Order = number | Record<number, number>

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

const ordered = (answer: unknown, order: Order) => {
  if (!Array.isArray(answer)) return undefined
  const registers =
    typeof order === 'number'
      ? answer.map((_, place) => [place - order, place] as const)
      : Object.entries(order).map(([reg, place]) => [Number(reg), place] as const)
  return new Map(registers.filter(([, place]) => place in answer).map(([reg, place]) => [reg, Number(answer[place])]))
}

/** A call that ends without an answer is an outcome too. */
async function outcome(call: Promise<unknown>, judge: (answer: never) => Outcome): Promise<Outcome> {
  try {
    return judge((await call) as never)
  } catch {
    return 'unanswered'
  }
}
const judgeCloud = ({ success, code }: Envelope): Outcome =>
  success ? 'done' : Number(code) === 2 ? 'busy' : 'refused'
const judgeLocal = (answer: unknown): Outcome => (String(answer).startsWith('Y') ? 'done' : 'refused')

const twoDigits = (value: number) => String(value).padStart(2, '0')

export function cloudRegisters({ post, device }: Cloud, order: Order): Channel {
  const identity = ({ untyped }: Manner = {}) => {
    const { tokenId, sn, inverterSn, deviceType } = device()
    return { sn, inverterSn, ...(!untyped && { deviceType }), tokenId }
  }
  const send = (body: Fields, patience?: number) => outcome(post('/settingnew/paramSet', body, patience), judgeCloud)
  return {
    async read() {
      const { tokenId, sn, inverterSn, deviceType } = device()
      const body = { tokenId, sn, inverterSn, deviceType }
      const answer = await post('/settingnew/paramInit', body).catch(() => undefined)
      return ordered((answer as Envelope | undefined)?.result, order)
    },
    write: (values, manner) =>
      send(
        { optType: 'setReg', num: values.length, ...identity(manner), Data: JSON.stringify(values) },
        manner?.patience,
      ),
    option: (name, fields) => send({ optType: name, ...identity(), ...fields }),
    setClock(moment) {
      const [year, ...rest] = momentParts(moment)
      return send({ optType: 'setRTC', ...identity(), YMDHMS: [year! - 2000, ...rest.map(twoDigits)] })
    },
  }
}

export function localRegisters(order: Order): Channel {
  const send = (body: Fields, patience?: number) => outcome(localPost(body, patience), judgeLocal)
  const pwd = () => sessionStorage.getItem('bdPwd') ?? ''
  return {
    read: async () => ordered(await localPost({ optType: 'ReadSetData', pwd: pwd() }).catch(() => undefined), order),
    write(values, { field = 'data', patience } = {}) {
      const texts = values.map(({ reg, val }) => ({ reg, val: String(val) }))
      const registers = JSON.stringify({ num: values.length, Data: texts })
      return send({ optType: 'setReg', pwd: pwd(), [field]: registers }, patience)
    },
    option: (name, fields) => send({ optType: name, pwd: pwd(), ...fields }),
    setClock(moment) {
      const [year, ...rest] = momentParts(moment)
      return send({ optType: 'setRTC', pwd: pwd(), YMDHMS: [year! - 2000, ...rest] })
    },
  }
}
