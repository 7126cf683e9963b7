import { expect, test } from 'vitest'
import type { Order } from '../../device/channels.ts'
import { placeOf, type Words } from '../../device/places.ts'
import { flatten, type Row } from '../../device/rows.ts'
import { optionsOf, rangeOf } from '../../device/values.ts'
import { models } from '../miniInvSet/models.ts'
import { lines, protocolOf, tablesOf } from '../shell/lines.ts'

const tables = [
  ...lines.flatMap((line) =>
    tablesOf(line).map(({ name, rows }) => ({
      name: `${line.name}, ${name}`,
      rows: async () => (await rows()).default,
      order: async () => (await protocolOf(line)).order,
    })),
  ),
  ...Object.entries(models).flatMap(([type, load]) =>
    (['base', 'advanced', 'super'] as const).map((level) => ({
      name: `micro inverters, ${type} ${level}`,
      rows: async () => (await load())[level],
      order: async (): Promise<Order> => 0,
    })),
  ),
]
const zero: Words = () => 0

/** What can stand in a row: the ends of its range, and every option. */
function valuesOf(row: Row, at: Words) {
  if (row.kind === 'number') return rangeOf(row, at).spans.flat()
  if (row.kind === 'choice') return optionsOf(row, at).map(({ code }) => code)
  return row.kind === 'time' ? [0, 23 * 60 + 59] : row.kind === 'password' ? [0, 9999] : []
}

function holds(row: Placed, value: number, at: Words) {
  const words = new Map(row.place.write(value, at)?.map(({ reg, val }) => [reg, Number(val) & 0xffff]))
  return words.size > 0 && row.place.read((reg) => words.get(reg)) === value
}

type Placed = Extract<Row, { place: unknown; label: unknown }>
const isPlaced = (row: Row): row is Placed => 'place' in row && row.kind !== 'command'

/** Two rows may take turns on the same bits, but neither may always be there. */
function clashes(rows: Placed[]) {
  const taken = new Map<string, Placed>()
  const found: unknown[] = []
  for (const row of rows)
    for (const [reg, mask] of Object.entries(row.place.bits))
      for (let bit = 0; bit < 16; bit++) {
        const other = mask & (1 << bit) && taken.get(`${reg}.${bit}`)
        if (other && other !== row && !(other.when && row.when)) found.push([reg, bit, other.label, row.label])
        if (mask & (1 << bit)) taken.set(`${reg}.${bit}`, row)
      }
  return found
}

test.each(tables)('$name: every value fits its register, and no two rows share one', async ({ rows, order }) => {
  const all = flatten(await rows()).filter(isPlaced)
  const unfit = all.flatMap((row) =>
    valuesOf(row, zero)
      .filter((value) => !holds(row, value, zero))
      .map((value) => [row.label, value]),
  )
  expect(unfit).toEqual([])
  expect(clashes(all)).toEqual([])

  // Where the device lists its values in an order of its own, it counts them as the rows do.
  const scales = new Map(
    Object.values(await order()).map((at) => [JSON.stringify(placeOf(at).bits), placeOf(at).scale ?? 1] as const),
  )
  const countOf = ({ place: { bits, scale = 1 } }: Placed) => [scale, scales.get(JSON.stringify(bits)) ?? scale]
  expect(all.filter((row) => new Set(countOf(row)).size > 1).map(({ label }) => label)).toEqual([])
})
