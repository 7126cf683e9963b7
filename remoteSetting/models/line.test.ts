/*
 * Checks which rows defineLine() marks as guesses, and whether it adds the register of the grid
 * standard to the other guesses. The same small table serves every page, so the marks differ only
 * by the page's word and its readable registers.
 */
import { expect, test } from 'vitest'
import { wide } from '../../device/places.ts'
import { command, flatten, number, section, type Rows } from '../../device/rows.ts'
import { defineLine } from './line.ts'

const table = [
  section('', [
    ...[1, 2, 3].map((register) => number('', register, '0 ~ 9')),
    number('', wide(1, 3), '0 ~ 9'),
    command('', 2),
  ]),
]
const rows: Rows = async () => ({ default: table })
const page = { title: '', rows }

/** Of the registers 1, 2 and 3, of 1 and 3 together, and of a command at 2. */
test.each([
  ['basic', 'where settings go by names', [undefined, 'write', undefined, undefined, true]],
  ['basicPT', 'where they go by registers', [undefined, 'write', true, true, true]],
  ['advancedPT', 'on a page of which other things are known', [undefined, true, 'write', 'write', true]],
] as const)('%s: what is a guess %s', async (word, _, marks) => {
  // The page basic has a twin in "PT", so register 3 counts as known there through named. The
  // readable '3' of advancedPT replaces the '2' of the line: register 2 becomes a full guess.
  const pages = { basic: page, basicPT: page, advancedPT: { ...page, readable: '3' } }
  const line = defineLine({ name: '', key: '', types: [], known: '1 5-7', readable: '2', named: '3', pages })
  const found = flatten((await line.pages[word]!.rows!()).default).filter(({ kind }) => kind !== 'section')
  expect(found.map(({ assumed }) => assumed)).toEqual(marks)
})

// Register 6 lies within 5-7 and is known; 8 isn't, so it goes in front of 50.
test.each([
  [6, [50]],
  [8, [8, 50]],
])('whether the grid standard in register %i is a guess', (safety, assumed) => {
  expect(
    defineLine({ name: '', key: '', types: [], known: '1 5-7', safety, assumed: [50], pages: {} }).assumed,
  ).toEqual(assumed)
})
