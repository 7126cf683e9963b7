/*
 * Gathers the rows, value order, names and address registers that a simulated device needs, from
 * the tables behind the app's own pages. `gather` tries micro inverters, the commercial inverter,
 * accessories and finally inverter lines, and the first match decides. Only rows with a `place`
 * are returned, but numbering and address are worked out from all rows before that filter.
 */
import { completed, type Order } from '../../device/order.ts'
import type { Names } from '../../device/names.ts'
import type { Network } from '../../device/network.ts'
import { numberingOf } from '../../device/settled.ts'
import { flatten, type CommandRow, type ShowRow, type ValueRow } from '../../device/rows.ts'
import { allSettings, commercial } from '../../new/pages/commercialInverter/templates.ts'
import { models } from '../../remoteSetting/miniInvSet/models.ts'
import { lineOf, protocolOf, tablesOf } from '../../remoteSetting/shell/lines.ts'
import { accessories } from './all.ts'
import type { Device } from './define.ts'

export interface Knowledge {
  rows: (ValueRow | ShowRow | CommandRow)[]
  order?: Order
  names?: Names
  /** The registers of its address in the home network. */
  address?: Record<keyof Network, number[]>
}

type About = Pick<Device, 'type' | 'category'> & Partial<Device>

/**
 * Holds promises and not results, so calls that arrive while a type is still loading share one
 * load.
 */
const known = new Map<string, Promise<Knowledge>>()

/** The registers of a simulated device come from the same tables as the pages for its type. */
export function knowledgeOf({ type, category, dongle }: About): Promise<Knowledge> {
  const isDirect = !!dongle?.direct
  // Whatever changes the result of `gather` must be in the key: type 33 of category 1 gives "1 33
  // false".
  const key = `${category} ${type} ${isDirect}`
  const knowledge = known.get(key) ?? gather(type, category, isDirect)
  known.set(key, knowledge)
  return knowledge
}

async function gather(type: number, category: number, isDirect: boolean): Promise<Knowledge> {
  const micro = await models[`${category}_${type}`]?.()
  if (micro) {
    const rows = flatten([...micro.base, ...micro.advanced, ...micro.super]).filter((row) => 'place' in row)
    // The table goes from register to name and is turned round here. Its keys are text, so the
    // plus makes them numbers.
    return { rows, order: 0, names: Object.fromEntries(Object.entries(micro.names).map(([reg, name]) => [name, +reg])) }
  }
  if (type === commercial) return { rows: flatten(allSettings).filter((row) => 'place' in row) }
  const accessory = Object.values(accessories)
    .flat()
    .filter(({ of }) => of.category === category && of.types.includes(type))
  if (accessory.length) {
    // Several pages can share one `rows` loader; the set keeps their rows from appearing twice.
    const all = await Promise.all(
      [...new Set(accessory.map(({ rows }) => rows))].map(async (rows) => flatten((await rows()).default)),
    )
    // All pages found are numbered by the order of the first one.
    const { order } = accessory[0]!.of
    return {
      rows: all.flat().filter((row) => 'place' in row),
      order: completed(order, numberingOf(all.flat(), true, order)),
    }
  }
  const line = lineOf(type)
  // Lines with pages in "PT" have different pages for older and newer devices, so each device has only one kind.
  const isTwin = line && 'basicPT' in line.pages
  // For a line with both kinds, a direct device keeps the tables with "PT" in their name and
  // others keep the rest. "work mode" belongs to both.
  const isOwn = (name: string) => !isTwin || name === 'work mode' || name.includes('PT') !== isDirect
  const tables = line ? tablesOf(line).filter(({ name }) => isOwn(name)) : []
  const loaded = (await Promise.all(tables.map(async ({ rows }) => flatten((await rows()).default)))).flat()
  // A type without a line gets no tables and the order -1.
  const { order = -1, names } = line ? await protocolOf(line) : {}
  const about = loaded.flatMap((row) => (row.kind === 'custom' ? [row.about as { parts?: Knowledge['address'] }] : []))
  // The first custom row that has `parts` supplies the address; without one it stays undefined.
  const address = about.find((one) => one?.parts)?.parts
  return {
    rows: loaded.filter((row) => 'place' in row),
    order: completed(order, numberingOf(loaded, true, order, line?.assumed)),
    names,
    address,
  }
}
