import { twoDigits } from '../base/digits.ts'
import {
  cloudRequests,
  type Channel,
  type Cloud,
  type Coming,
  localRequests,
  type Manner,
  ordered,
  type Outcome,
  turnsOf,
} from './channels.ts'
import type { Order } from './order.ts'
import type { Fields } from './local.ts'
import { momentParts, placeOf, type At, type RegisterValue, type Words } from './places.ts'
import { asTheyStand, type Numbering } from './registers.ts'

// The older protocol: settings have names, and the answer holds values as they are shown.

/**
 * The settings of older devices by name, each with its fields and their places. One with just a place has a field
 * "Value".
 */
export type Names = Record<string, At | Record<string, At>>

/** The fields of a setting. */
export const fieldsOf = (setting: Names[string]) =>
  typeof setting === 'number' || 'bits' in setting ? { Value: setting as At } : (setting as Record<string, At>)

/** The setting to which these registers belong, as an older device takes it. */
function named(values: RegisterValue[], names: Names): [name: string, fields: Fields] | undefined {
  const at: Words = (reg) => values.find((value) => value.reg === reg)?.val as number | undefined
  for (const [name, setting] of Object.entries(names)) {
    const fields = fieldsOf(setting)
    const found = Object.entries(fields).map(([field, part]) => {
      const { read, padded } = placeOf(part)
      const value = read(at)
      return [field, padded && value !== undefined ? twoDigits(value) : value] as const
    })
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

/** The list comes as JSON text. Anything else is no answer. */
const listed = (answer: unknown) =>
  typeof answer === 'string' && answer.startsWith('[') ? JSON.parse(answer) : undefined

export function cloudNames(
  cloud: Cloud,
  order: Coming<Order>,
  names: Coming<Names>,
  numbering: Coming<Numbering> = asTheyStand,
): Channel {
  const requests = cloudRequests(cloud)
  return {
    cloud,
    turns: turnsOf(cloud.device.sn),
    read: () => ordered(requests.read('/setting/paramInit').then(listed), order, numbering, true),
    ...byName(names, (...setting) => requests.send('/setting/paramSet', ...setting)),
  }
}

export function localNames(
  order: Coming<Order>,
  names: Coming<Names>,
  numbering: Coming<Numbering> = asTheyStand,
): Channel {
  const { turns, read, send } = localRequests()
  return { turns, read: () => ordered(read(), order, numbering, true), ...byName(names, send) }
}
