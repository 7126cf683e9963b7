/*
 * Checks the setting tables of the device types without a device. The first test feeds made-up
 * register values to the conditions of the advanced sections and compares which registers remain
 * visible. The second goes through every model, hidden rows included, and checks the names.
 */
import { expect, test } from 'vitest'
import { registersIn, type Words } from '../../../device/places.ts'
import { flatten, type Row } from '../../../device/rows.ts'
import { models } from '../models.ts'

/**
 * Values for register 1 in the cases below, which decides the grid standard.
 */
const codes = { TOR: 1793, CEI0_21: 2305, Estonia: 9985, Ireland: 6913, elsewhere: 4097 }
const registers = (rows: Row[]) => rows.flatMap((row) => ('place' in row ? registersIn(row.place) : []))

/** The registers that a page shows, those in hidden sections left out. */
function shown(rows: Row[], at: Words): number[] {
  // Conditions take the present values and those last read. Passing the same for both stands for a
  // page on which nothing has been edited.
  const seen = rows.filter(({ when }) => !when || when(at, at))
  return seen.flatMap((row) => ('rows' in row ? shown(row.rows, at) : registers([row])))
}
/**
 * The answer keeps the order of among, so expected lists must follow it. Registers outside among
 * go unnoticed, and one missing from words reads as undefined.
 */
const advanced = async (type: string, words: Record<number, number>, among: number[]) => {
  const found = new Set(shown((await models[type]!()).advanced, (register) => words[register]))
  return among.filter((register) => found.has(register))
}

const curve = [44, 45, 46, 47, 48, 49, 50, 51, 52, 53, 54, 159]
const limits = [4, 5, 6, 7, 8, 9, 10, 11, 19, 20, 21, 22, 33, 34, 35, 36]
const byPower = [133, 137, 142, 145, 147, 148]
// Each case gives the type, the register values, the registers to look for and those expected. In
// register 67 a bit switches a service: 32 is bit 5, which brings up 68, 71, 72 and 75, and under
// TOR also 77.
test.each([
  ['2_28', { 1: codes.TOR, 41: 3 }, curve, [46, 47, 48, 49, 51, 52, 53]],
  ['2_28', { 1: codes.CEI0_21, 41: 3 }, curve, [44, 45, 47, 48, 49, 50, 51, 52, 53, 54, 159]],
  ['2_28', { 1: codes.elsewhere, 41: 6 }, curve, []],
  ['2_28', { 1: codes.Ireland, 41: 6 }, byPower, [133, 137, 147, 148]],
  ['2_28', { 1: codes.Estonia, 41: 6, 147: 1 }, byPower, byPower],
  ['2_28', { 1: codes.TOR, 67: 0 }, limits, [4, 5, 7, 19, 20, 21, 22, 33, 34, 35, 36]],
  ['2_28', { 1: codes.Ireland, 67: 1 }, limits, limits],
  ['2_28', { 1: codes.CEI0_21, 67: 0 }, limits, [4]],
  ['2_28', { 1: codes.CEI0_21 }, [97, 155, 156, 157, 158], [155, 156, 157, 158]],
  ['2_28', { 1: codes.TOR, 67: 32 }, [68, 71, 72, 75, 77, 97, 155], [68, 71, 72, 75, 77, 97]],
  ['2_29', { 2: 0x1000, 41: 3, 67: 0 }, [67, 107, 110, 120], [67]],
  ['2_29', { 2: 0x1000, 41: 3, 67: 0x1000 }, [67, 107, 108, 110, 120], [67, 107, 110, 120]],
  ['2_29', { 2: 0x0040, 41: 3, 67: 0x1000 }, [107, 110, 120], []],
  ['2_29', { 1: codes.TOR, 2: 0x1080, 41: 6, 67: 0x80 }, [44, 45, 46, 47, 53], [46, 47, 53]],
  ['2_29', { 1: codes.Ireland, 2: 0x1080, 41: 6, 67: 0x80 }, [44, 45, 46, 47, 53], [44, 45, 46, 47, 53]],
])('%s with %j shows what belongs to it', async (type, words, among, expected) => {
  expect(await advanced(type, words, among)).toEqual(expected)
})

test('the cloud has a name for each register, and each name is that of one register', async () => {
  for (const load of Object.values(models)) {
    const { names, base, advanced, super: top } = await load()
    const used = registers(flatten([...base, ...advanced, ...top]))
    expect(used.filter((register) => !names[register])).toEqual([])
    // A name used twice counts once in the set, which makes it smaller than the number of
    // registers.
    expect(new Set(Object.values(names)).size).toBe(Object.keys(names).length)
  }
})
