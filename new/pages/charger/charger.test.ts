/*
 * Tests how a charger's kind and registers decide what its pages offer: the buttons and what they
 * write, the tiles, the ranges of current, the places of reservations and the name of the state.
 * Most cases are rows of a table, fed as register values to the same functions that the pages use.
 * No request is sent.
 */
import { expect, test } from 'vitest'
import { pile, purpose } from '../../../accessories/charger/facts.ts'
import { firstOrder, secondOrder } from '../../../accessories/charger/orders.ts'
import { settings } from '../../../base/settings.ts'
import { wordsIn } from '../../../device/order.ts'
import { writeAll } from '../../../device/places.ts'
import { parseRange } from '../../../device/range.ts'
import type { ChoiceRow, NumberRow, SlotsRow } from '../../../device/rows.ts'
import { optionsOf } from '../../../device/values.ts'
import { controls, isBound } from './controls.ts'
import { stateOf, tilesOf } from './detail.ts'
import { gears, reservations } from './tables.ts'

const MODES = { STOP: 0, GREEN: 3, ECO: 2, FAST: 1 }
const all = ['REMOTE', 'RESERVATION', 'BOOST', 'GEAR']

/** What a charger answers, by position; which register its buttons write, with what; and what else can be done. */
test.each([
  ['a family', 1, 0, { 1: 3 }, 2, MODES, ['REMOTE', 'RESERVATION', 'BOOST']],
  ['an operator', 2, 1, { 1: 3, 24: 1 }, 29, { START: 1, STOP: 0 }, ['REMOTE', 'RESERVATION']],
  ['both, by mode', 4, 2, { 1: 1, 23: 0 }, 2, MODES, ['REMOTE', 'RESERVATION']],
  ['both, by hand', 4, 2, { 23: 2, 24: 1 }, 29, { START: 1, STOP: 0 }, ['REMOTE', 'RESERVATION']],
  ['both, from afar', 4, 2, { 23: 1, 24: 1 }, undefined, {}, ['REMOTE']],
  ['the second generation', 3, 0, { 1: 2, 5: 1 }, 52, MODES, all],
  ['it, by hand', 6, 0, { 0: 1, 5: 0, 79: 1 }, 130, { START: 1, STOP: 2 }, ['REMOTE', 'GEAR']],
  ['it, from afar', 5, 0, { 0: 2, 5: 1 }, undefined, {}, ['REMOTE']],
  ['a kind to come', 7, 0, { 1: 2, 5: 1 }, undefined, {}, ['REMOTE']],
])('a charger for %s', (_, pileType, typeCharger, answer, register, buttons, tiles) => {
  // An answer is a list of numbers whose meaning depends on the position, so each case names only
  // the positions that matter and the rest are 0. wordsIn then gives them their registers, in the
  // order of the generation.
  const content = Object.assign(Array<number>(96).fill(0), answer)
  const words = wordsIn(content, [1, 2, 4].includes(pileType) ? firstOrder : secondOrder)!
  // The kind and the purpose are not part of the answer here, so they are added to the words under
  // their own places.
  const at = (reg: number) => words.set(pile, pileType).set(purpose, typeCharger).get(reg)
  const rows = controls[0]!.rows.filter(({ when }) => when!(at, at)) as ChoiceRow[]
  // Each option becomes its name without the leading "=", with the writes that choosing it would
  // cause.
  const written = rows.flatMap((row) =>
    optionsOf(row, at).map(({ label, code }) => [label.slice(1), writeAll([[row.place, code]], at)]),
  )
  const expected = Object.entries(buttons).map(([name, val]) => [name, [{ reg: register, val }]])
  // A bound charger may still have a matching row, but it must not be offered, so it counts as
  // having no buttons. The order of the buttons is compared, too.
  expect(isBound(at) ? [] : written).toEqual(expected)
  const shown = tilesOf(at, () => {}).filter(({ when }) => !when || when({}))
  expect(shown.map(({ code }) => code)).toEqual(tiles)
})

test.each([
  [5, 7, 40, '6 ~ 48 A'],
  [5, 4, 16, '6 ~ 20 A'],
  [3, 7, 10, '6 ~ 16 A'],
  [3, 11, 25, '6 ~ 32 A'],
  [3, 0, 25, '6 ~ 32 A'],
  [3, null, 10, '6 ~ 16 A'], // not told yet
])('the currents of a charger of type %i and size %i', (pileType, typePower, eco, range) => {
  // The first row is skipped: only the ECO and the maximum current depend on the size here.
  const [, ecoRow, most] = gears({ pileType, typePower: typePower! })[0]!.rows
  const at = () => undefined
  // The last option is the highest ECO current, 40 A for type 5 and size 7, which is below the 48
  // A allowed as the maximum.
  expect(optionsOf(ecoRow as ChoiceRow, at).at(-1)).toEqual({ label: `=${eco}A`, code: eco })
  expect((most as NumberRow).range).toEqual(parseRange(range))
})

test.each([
  [{ pileType: 1, typeCharger: 0 }, [84, 85, 86, 87]],
  [{ pileType: 3, typeCharger: 1 }, [79, 80, 81, 82]],
])('%o keeps its first reservation in %j', (charger, registers) => {
  const [row] = reservations({ ...charger, typePower: 7 })[0]!.rows
  // The registers of the first slot, in the order in which the slot uses them.
  expect((row as SlotsRow).slots.words(0)).toEqual(registers)
})

test("an operator's charger has a time to start and one to end, each with its switch", () => {
  const { rows } = reservations({ pileType: 1, typeCharger: 1, typePower: 7 })[0]!
  // Other kinds of rows are left out. Start and end are separate lists, and each takes two
  // registers that are not neighbours.
  const lists = rows.filter((row) => row.kind === 'slots').map(({ slots }) => [slots.rows[0]!.label, slots.words(0)])
  expect(lists).toEqual([
    ['startTime', [32, 30]],
    ['endTime', [33, 31]],
  ])
})

// With true, a state's number is its position, so 2 is charge. With a table, position 2 may be
// sent as 7. Settings that confirm only the first generation say nothing about type 3, which
// belongs to the second.
test.each([
  [true, 2, 'EVChange.charge'],
  [true, undefined, undefined],
  [{ evTwoState: { 2: 7 } }, 7, 'EVChange.charge'],
  [{ homeState: true }, 2, undefined],
] as const)('settings that say %j make %s of a state: %s', (registers, deviceState, state) => {
  settings.registers = registers
  expect(stateOf({ deviceState, pileType: 3 })).toBe(state)
})
