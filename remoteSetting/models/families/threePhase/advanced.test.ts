/*
 * Loads chosen words into a device with an empty channel and looks at which rows of one advanced
 * table remain. shownWith() returns the visible rows, their registers and the reader of the words;
 * the first test compares registers, the second the options of one row. A register left out of the
 * words counts as unread, so the case without 61 shows what happens while the grid standard is
 * unknown.
 */
import { expect, test } from 'vitest'
import type { Channel } from '../../../../device/channels.ts'
import { openDevice } from '../../../../device/device.ts'
import { registersIn } from '../../../../device/places.ts'
import { optionsOf } from '../../../../device/values.ts'
import type { Row } from '../../../../device/rows.ts'
import table from '../../belkohybrid5060kw/advanced.ts'

/** A device of which these words were read. */
function shownWith(words: Record<number, number>) {
  const device = openDevice({} as Channel)
  device.image.load(Object.entries(words).map(([reg, word]) => [Number(reg), word]))
  // A section is filtered before it is opened, so a hidden section takes its rows with it,
  // whatever their own conditions say.
  const rowsIn = (rows: Row[]): Row[] =>
    rows.filter(device.shows).flatMap((row) => ('rows' in row ? rowsIn(row.rows) : [row]))
  const rows = rowsIn(table)
  const registers = new Set(rows.flatMap((row) => ('place' in row ? registersIn(row.place) : [])))
  return { at: device.image.at, rows, registers }
}

const powerLimits = [148, 149, 150, 151, 152, 153, 154, 155]
const curve = [83, 84, 85, 86, 87]
const powers = [162, 163, 164, 165]
const generator = [37, 38, 39, 40, 41, 30]
const byDryContact = [193, 196, 197, 198, 199]
/**
 * Further rows hang on these switches. Without the 1 they would be hidden for that reason, and the
 * cases would say nothing about the grid standard.
 */
const switched = { 82: 1, 148: 1, 150: 1, 152: 1, 154: 1 }

/** The grid standard rules rows, switches rule others. */
test.each([
  [{ 61: 36 }, [226, 121], [119, ...powerLimits]],
  [{ 61: 17 }, [148], [119, 121, 226]],
  [{ 61: 12, ...switched }, [148, 149, ...curve], [...powerLimits.slice(2), ...powers]],
  [{ 61: 2, ...switched }, [...powerLimits, ...powers, 85, 86, 87], [83, 84]],
  [{ 61: 3, ...switched }, [119, 121], [82, ...curve, ...powerLimits]],
  [{ ...switched }, [82, ...curve, ...powers, ...powerLimits, 226], []],
  [{ 182: 0 }, [182], [183, ...generator, ...byDryContact]],
  [{ 182: 1, 41: 0, 30: 1 }, [183, ...generator, 31], [42, ...byDryContact]],
  [{ 182: 2, 193: 1 }, [183, ...generator, ...byDryContact], [194, 195]],
])('%j shows the registers %j and not %j', (words, shown, hidden) => {
  const { registers } = shownWith(words)
  // Comparing what is left over with an empty list makes a failure name the registers concerned.
  expect(shown.filter((reg) => !registers.has(reg))).toEqual([])
  expect(hidden.filter((reg) => registers.has(reg))).toEqual([])
})

test.each([
  [7, [0, 1, 2, 3, 5]],
  [20, [0, 1, 2, 5]],
  [0, [0, 1, 2, 3, 4, 5]],
])('grid standard %i leaves the power-factor modes %j open', (standard, open) => {
  const { at, rows } = shownWith({ 61: standard })
  const mode = rows.find((row) => 'label' in row && row.label === 'PowerFactorMode')
  if (mode?.kind !== 'choice') throw new Error()
  expect(optionsOf(mode, at).flatMap(({ code, disabled }) => (disabled ? [] : code))).toEqual(open)
})
