/*
 * Checks the row tables of lines, accessories and micro inverters against rules that a single page
 * can't show. The three sources are brought into one list; the first tests run per table, the
 * later ones per line. Conditions are functions, so canHold judges them by trying out register
 * values, and clashes and hiddenIn build on it.
 */
import { expect, test } from 'vitest'
import { completed, placedIn, type Order } from '../../device/order.ts'
import { placeOf, type Words } from '../../device/places.ts'
import { isFact } from '../../device/facts.ts'
import { assumedIn, numberingOf, settled } from '../../device/settled.ts'
import { flatten, type Condition, type Row } from '../../device/rows.ts'
import { optionsOf, rangeOf } from '../../device/values.ts'
import { lines, protocolOf, tablesOf } from '../shell/lines.ts'
import type { AccessoryPage } from '../../accessories/accessory.ts'
import { models } from '../miniInvSet/models.ts'

/**
 * The page lists load at once because the tests get their names from them before any runs; the
 * rows still load later.
 */
const accessories = import.meta.glob<AccessoryPage[]>('../../accessories/*/pages.ts', {
  eager: true,
  import: 'default',
})

const tables = [
  ...lines.flatMap((line) =>
    tablesOf(line).map(({ name, rows }) => ({
      name: `${line.name}, ${name}`,
      rows: async () => (await rows()).default,
      order: async () => (await protocolOf(line)).order,
      isNamed: async () => !!(await protocolOf(line)).names,
      assumed: line.assumed,
    })),
  ),
  ...Object.values(accessories)
    .flat()
    .map(({ path, rows, of }) => ({
      name: `accessories, ${path}`,
      rows: async () => (await rows()).default,
      order: async () => of.order,
      assumed: undefined,
    })),
  ...Object.entries(models).flatMap(([type, load]) =>
    (['base', 'advanced', 'super'] as const).map((level) => ({
      name: `micro inverters, ${type} ${level}`,
      rows: async () => (await load())[level],
      order: async (): Promise<Order> => 0,
      assumed: undefined,
    })),
  ),
]
const zero: Words = () => 0

/** What can stand in a row: the ends of its range, and every option. */
function valuesOf(row: Row, at: Words) {
  if (row.kind === 'number') return rangeOf(row, at).spans.flat()
  if (row.kind === 'choice') return optionsOf(row, at).map(({ code }) => code)
  // With a step of 5 the last time is 1435, or 23:55; a password of 4 digits gives 0 and 9999.
  // Kinds not named here give no values and so pass.
  return row.kind === 'time' ? [0, 24 * 60 - row.step] : row.kind === 'password' ? [0, 10 ** row.length - 1] : []
}

/**
 * Writes a value and reads it back from just the words that were written. A write that yields
 * nothing counts as a failure, because the map stays empty.
 */
function holds(row: Placed, value: number, at: Words) {
  // Words are cut to 16 bits: -10 becomes 65526, and the read has to restore the sign.
  const words = new Map(row.place.write(value, at)?.map(({ reg, val }) => [reg, Number(val) & 0xffff]))
  return words.size > 0 && row.place.read((reg) => words.get(reg)) === value
}

type Placed = Extract<Row, { place: unknown; label: unknown }>
const isPlaced = (row: Row): row is Placed => 'place' in row && row.kind !== 'command'

/** Rows with all that they and the sections around them ask for. */
const conditioned = (rows: Row[], above: Condition[] = []): [Placed, Condition[]][] =>
  rows.flatMap((row) => {
    // A row shows only if its own condition and those of the sections around it hold, so they add
    // up on the way down.
    const conditions = row.when ? [...above, row.when] : above
    if (row.kind === 'section' || row.kind === 'together') return conditioned(row.rows, conditions)
    return isPlaced(row) && !row.place.view ? [[row, conditions] as [Placed, Condition[]]] : []
  })

/** Two rows may use the same bits only if they never show together, or have the same name. */
function clashes(rows: Row[]) {
  const all = conditioned(rows)
  // Compares the masks register by register: 0x00ff and 0xff00 share nothing, 0x0003 and 0x0002
  // do.
  const share = ({ place: one }: Placed, { place: other }: Placed) =>
    Object.keys(one.bits).some((reg) => one.bits[Number(reg)]! & (other.bits[Number(reg)] ?? 0))
  return all.flatMap(([row, conditions], index) =>
    all
      .slice(index + 1)
      .filter(([other]) => other.label !== row.label && share(row, other))
      .filter(([, others]) => canHold([...conditions, ...others], new Set()))
      .map(([other]) => [row.label, other.label]),
  )
}

test.each(tables)(
  '$name: every value fits its register, and no two rows share one',
  async ({ name, rows, order, ...of }) => {
    const table = flatten(await rows())
    const entries = table.flatMap((row) => (row.kind === 'slots' ? [row.slots.rows.filter(isPlaced)] : []))
    const all = table.filter(isPlaced)
    const unfit = [...all, ...entries.flat()].flatMap((row) =>
      valuesOf(row, zero)
        .filter((value) => !holds(row, value, zero))
        .map((value) => [row.label, value]),
    )
    expect(unfit).toEqual([])
    // Takes the nested rows instead of the flat table, since the conditions of the sections are
    // needed here.
    expect([await rows(), ...entries].flatMap(clashes)).toEqual([])

    // Where the device lists its values as they are shown, it counts them as the rows do.
    if (name.includes('PT') || !('isNamed' in of && (await of.isNamed()))) return
    const scales = new Map(
      Object.values(await order()).map((at) => [JSON.stringify(placeOf(at).bits), placeOf(at).scale ?? 1] as const),
    )
    // A row whose bits match no position is compared with itself and passes. A scale of 10 in the
    // row over 1 in the protocol gives two different numbers and is reported.
    const countOf = ({ place: { bits, scale = 1 } }: Placed) => [scale, scales.get(JSON.stringify(bits)) ?? scale]
    expect(all.filter((row) => new Set(countOf(row)).size > 1).map(({ label }) => label)).toEqual([])
  },
)

/**
 * The search tries just these twelve values, so a condition that needs a different one counts as
 * impossible.
 */
const codes = [0, 1, 2, 3, 4, 5, 6, 160, 161, 162, 179, 0xffff]

/** Whether these can hold together, whatever the device has in the registers that they read. */
function canHold(
  conditions: Condition[],
  unread: Pick<Set<number>, 'has'>,
  known = new Map<number, number>(),
): boolean {
  // The first register read whose value isn't fixed yet. Once it is set, the result of this round
  // doesn't count, since it rests on a 0 that nobody has chosen.
  let asked: number | undefined
  const at: Words = (register) => {
    if (unread.has(register)) return undefined
    if (!known.has(register)) asked ??= register
    return known.get(register) ?? 0
  }
  const holds = conditions.every((condition) => condition(at, at))
  if (asked === undefined) return holds
  // Fixes that register to one code after the other and starts over, with a separate copy of the
  // map for each branch. If a condition wants 161 in 401, the first round asks for 401, and the
  // branch with 161 succeeds. The depth is bounded by the number of registers read.
  return codes.some((code) => canHold(conditions, unread, new Map(known).set(asked!, code)))
}

function hiddenIn(rows: Row[], unread: Pick<Set<number>, 'has'>, above: Condition[] = []): unknown[] {
  return rows.flatMap((row) => {
    const conditions = row.when ? [...above, row.when] : above
    if (row.kind === 'section' || row.kind === 'together') return hiddenIn(row.rows, unread, conditions)
    // Hidden means three things: the row itself is sure, it can't show with these registers
    // unread, and it could show if they were read. The last part leaves out rows that couldn't
    // show anyway.
    const isHidden = !row.assumed && !canHold(conditions, unread) && canHold(conditions, new Set())
    return isHidden && 'place' in row ? [row.label] : []
  })
}

test.each(tables)('$name: a guess never hides a row that is sure', async ({ rows, order, assumed = [] }) => {
  const table = await rows()
  const { unplaced } = numberingOf(table, {}, await order())
  const known = settled(table, {}, unplaced)
  expect(hiddenIn(known, new Set([...assumedIn(known), ...assumed]))).toEqual([])
})

test.each(tables)('$name: no row waits for what the device never answers', async ({ rows, order, assumed = [] }) => {
  const table = (await rows()).map((row) => ({ ...row }))
  const numbering = numberingOf(table, true, await order(), assumed)
  const whole = completed(await order(), numbering)
  if (typeof whole === 'number') return
  const answered = placedIn(whole)
  // Works like an endless set, which is why canHold asks for has alone. Facts are left out, as
  // they aren't registers that the device answers.
  const never = { has: (register: number) => register > 0 && !isFact(register) && !answered.has(register) }
  expect(hiddenIn(settled(table, true), never)).toEqual([])
})

test.each(tables)('$name: what belongs together stands in one section', async ({ rows }) => {
  const names = (await rows()).flatMap(({ label, when }) => (when ? [] : [label]))
  // Reports the later of two equal names. Labels that are arrays are compared by identity, so two
  // separate ones with the same content don't count as equal.
  expect(names.filter((name, index) => names.indexOf(name) < index)).toEqual([])
})

/** Settings name a register once for the whole line. */
test.each(lines.filter((line) => tablesOf(line).length > 1))('$name: no two pages guess one register', async (line) => {
  /** What stands there, on each page that guesses it. */
  const guesses = new Map<string, Map<number, string>>()
  const single = new Set<string>()
  for (const [page, { rows }] of tablesOf(line).entries())
    for (const row of flatten((await rows()).default))
      if ('place' in row && row.assumed === true)
        for (const [reg, mask] of Object.entries(row.place.bits)) {
          const place = `${reg} & ${mask}`
          const pages = guesses.get(place) ?? new Map()
          // Labels of one page are strung together. Two pages that both guess Reset at a place
          // agree, while Reset on one and Language on the other gives two texts and fails.
          guesses.set(place, pages.set(page, `${pages.get(page) ?? ''} ${row.label}`))
          if (row.kind !== 'clock') single.add(reg)
        }
  expect([...guesses].filter(([, pages]) => new Set(pages.values()).size > 1)).toEqual([])

  // Where the answer holds two values in one word, neither of them is some other guess. A clock is guessed as a whole.
  const { order } = await protocolOf(line)
  const words = Object.values(order).map((at) => Object.keys(placeOf(at).bits))
  // Position 5 of the G2 joins registers 2005 and 405, so neither may be a guess of its own.
  const halves = words.filter((registers) => registers.length > 1).flat()
  expect(halves.filter((reg) => single.has(reg))).toEqual([])
})

test.each(lines)('$name: who names the register of a value enables no command', async (line) => {
  const rows = (await Promise.all(tablesOf(line).map(async ({ rows }) => flatten((await rows()).default)))).flat()
  const placed = rows.flatMap((row) =>
    'place' in row ? Object.keys(row.place.bits).map((reg) => ({ reg, isCommand: row.kind === 'command' })) : [],
  )
  // A command may share its register with another command, as the two resets of the G2 share 705,
  // but not with a value on any page of the line.
  const values = new Set(placed.flatMap(({ reg, isCommand }) => (isCommand ? [] : reg)))
  expect(placed.filter(({ reg, isCommand }) => isCommand && values.has(reg))).toEqual([])
})

test.each(lines)('$name: no page takes for a fact what another one only guesses', async (line) => {
  const pages = await Promise.all(
    tablesOf(line).map(async ({ name, rows }) => ({ isOlder: !name.includes('PT'), rows: (await rows()).default })),
  )
  const taken = pages.flatMap(({ isOlder, rows }) => {
    const unread = new Set([...assumedIn(rows), ...(line.assumed ?? [])])
    const read = new Set<number>()
    // Run for what it reads, not for its result. Adding to a set returns the set, so the left side
    // is true and the answer is that of unread.
    hiddenIn(settled(rows, true), { has: (register) => !!read.add(register) && unread.has(register) })
    // Of older devices other places are known.
    const guesses = new Set(pages.filter((page) => page.isOlder === isOlder).flatMap((page) => assumedIn(page.rows)))
    return [...read].filter((register) => guesses.has(register) && !unread.has(register))
  })
  expect(taken).toEqual([])
})

test('the work-mode page of every line has the work mode', async () => {
  const isWorkMode = (row: Row) => row.kind === 'choice' && row.label === 'WorkMode'
  const lacking = async ({ name, workMode }: (typeof lines)[number]) =>
    !workMode || flatten((await workMode()).default).some(isWorkMode) ? [] : [name]
  expect((await Promise.all(lines.map(lacking))).flat()).toEqual([])
})
