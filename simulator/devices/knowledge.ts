import type { Order } from '../../device/channels.ts'
import { flatten, type CommandRow, type Rows, type ShowRow, type ValueRow } from '../../device/rows.ts'
import { lineOf } from '../../remoteSetting/shell/lines.ts'

export interface Knowledge {
  rows: (ValueRow | ShowRow | CommandRow)[]
  order?: Order
}

/** What the pages know of a device type is what the simulated device knows of itself. */
export async function knowledgeOf(type: number): Promise<Knowledge> {
  const line = lineOf(type)
  const tables: Rows[] = Object.values(line?.pages ?? {}).flatMap((page) => (page ? [page.rows] : []))
  if (line?.workMode) tables.push(line.workMode)
  const loaded = await Promise.all(tables.map(async (load) => flatten((await load()).default)))
  return { rows: loaded.flat().filter((row) => 'place' in row), order: line && (line.order ?? 0) }
}
