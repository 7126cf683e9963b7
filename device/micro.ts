import { twoDigits } from '../base/digits.ts'
import { turnsOf, type Channel, type Outcome } from './channels.ts'
import { wordsIn } from './order.ts'
import { datProcessing, groupPackaging, reads } from './frames.ts'
import { localPostRaw } from './local.ts'
import type { RegisterValue } from './places.ts'
import { asTheyStand, ours, theirs, type Numbering } from './registers.ts'

// Micro inverters, and the rapid-shutdown devices beside them: the cloud knows their settings by names, the devices
// themselves by registers, in byte frames.

/** The device that a channel talks to, even if another one is opened meanwhile. */
export interface MicroDevice {
  category: string
  deviceType: string
  /** Its own serial number, and that of its communication module. */
  sn: string
  wsn: string
}

interface Reply {
  success?: boolean
  code?: number | string
  result?: unknown
}

/** Rejects when no answer comes. */
type Post = (path: string, body: Record<string, unknown>) => Promise<unknown>

const timedOut = 11
/** Message keys for the cloud's error codes. */
export const refusals: Record<number, string> = {
  2: 'commandVerificationFailed',
  3: 'ErrorName',
  4: 'Device_return_failed',
  [timedOut]: 'Device_response_timeout',
  12: 'Program_exception',
}

const refuse = async (): Promise<Outcome> => 'refused'
const missing = { setClock: refuse, option: refuse }

/** The list begins with register 0. */
function wordsOf(list: unknown, numbering: Numbering) {
  const words = wordsIn(list, 0)
  return words && ours(words, numbering)
}

/** Through the cloud: values as they are shown, each under the name of its register. */
export function cloudFields(
  post: Post,
  device: MicroDevice,
  /** The cloud may name the device's own register; otherwise a setting has its name wherever it stands. */
  nameOf: (register: number, own: number) => string | undefined,
  numbers: Numbering | Promise<Numbering> = asTheyStand,
): Channel {
  const judge = ({ success, code }: Reply): Outcome => {
    if (success) return 'done'
    if (Number(code) === timedOut) return 'unanswered'
    const reason = refusals[Number(code)]
    return reason ? { refused: reason } : 'refused'
  }
  return {
    ...missing,
    turns: turnsOf(device.wsn),
    readsBack: true,
    async read() {
      const reply = await post('/commonSetting/settingInit', { ...device }).catch(() => undefined)
      return wordsOf((reply as Reply | undefined)?.result, await numbers)
    },
    async write(values, _, places = []) {
      const scaleOf = (register: number) => places.find(({ bits }) => register in bits)?.scale ?? 1
      const numbered = theirs(values, await numbers)
      const settings = values.map(({ reg, val }, index) => ({
        field: nameOf(reg, numbered[index]!.reg),
        value: typeof val === 'string' ? val : Number((val / scaleOf(reg)).toPrecision(13)),
      }))
      if (settings.some(({ field }) => !field)) return 'refused'
      const body = { ...device, optType: 'setReg', settingList: JSON.stringify(settings) }
      return post('/commonSetting/setting', body).then(
        (reply) => judge((reply ?? {}) as Reply),
        () => 'unanswered',
      )
    },
  }
}

const gridCode = 1

/** A frame takes the 16 bits of a value, and the grid code as four digits: two for the nation, two for the standard. */
function item({ reg, val }: RegisterValue) {
  const word = Number(val) & 0xffff
  return { reg, data: reg === gridCode ? twoDigits(word >> 8) + twoDigits(word & 0xff) : word }
}

/** On the device's own Wi-Fi. */
export function localFrames(device: MicroDevice, numbers: Numbering | Promise<Numbering> = asTheyStand): Channel {
  const ask = async (request: Partial<Parameters<typeof groupPackaging>[0]>) =>
    datProcessing(await localPostRaw(groupPackaging({ ...device, ...request })))
  return {
    ...missing,
    turns: turnsOf(device.wsn),
    readsBack: true,
    async read() {
      const reply = await ask({ bDataDomain: [reads.settings, 0, 0] }).catch(() => undefined)
      return reply?.code === 0 ? wordsOf(reply.data, await numbers) : undefined
    },
    async write(values) {
      const reply = await ask({ setData: theirs(values, await numbers).map(item) }).catch(() => undefined)
      if (!reply || reply.code < 0) return 'unanswered'
      return reply.code === 0 ? 'done' : 'refused'
    },
  }
}
