import type { Names, Order } from '../../device/channels.ts'
import { flatten, type CommandRow, type ShowRow, type ValueRow } from '../../device/rows.ts'
import { models } from '../../remoteSetting/miniInvSet/models.ts'
import { lineOf, protocolOf, tablesOf } from '../../remoteSetting/shell/lines.ts'
import type { Device } from './list.ts'

export interface Knowledge {
  rows: (ValueRow | ShowRow | CommandRow)[]
  order?: Order
  names?: Names
}

/** What the pages know of a device type is what the simulated device knows of itself. */
export async function knowledgeOf({ type, category }: Pick<Device, 'type' | 'category'>): Promise<Knowledge> {
  const micro = await models[`${category}_${type}`]?.()
  if (micro) {
    const rows = flatten([...micro.base, ...micro.advanced, ...micro.super]).filter((row) => 'place' in row)
    return { rows, order: 0, names: Object.fromEntries(Object.entries(micro.names).map(([reg, name]) => [name, +reg])) }
  }
  const line = lineOf(type)
  const tables = line ? tablesOf(line) : []
  const loaded = await Promise.all(tables.map(async ({ rows }) => flatten((await rows()).default)))
  return { rows: loaded.flat().filter((row) => 'place' in row), ...(line && (await protocolOf(line))) }
}
