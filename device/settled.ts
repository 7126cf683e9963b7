import { placeOf } from './places.ts'
import type { Order, Positions } from './channels.ts'
import { completed, placedIn, type Known } from './registers.ts'
import { flatten, hasNothingToRead, type ChoiceRow, type Options, type Row } from './rows.ts'

// What a deployment's settings make of a table whose registers or codes are partly assumed.

function registersIn(row: Row) {
  const slots = row.kind === 'slots' ? row.slots : undefined
  const words = Array.from({ length: slots?.count ?? 0 }, (_, slot) => slots!.words(slot)).flat()
  const places = 'place' in row ? [row.place] : words.map(placeOf)
  return places.flatMap(({ bits }) => Object.keys(bits).map(Number))
}

/** The registers of a table that are guesses. */
export function assumedIn(rows: Row[]): number[] {
  const all = flatten(rows)
  const sure = new Set(all.filter(({ assumed }) => assumed !== true).flatMap(registersIn))
  return all
    .filter(({ assumed }) => assumed === true)
    .flatMap((row) => registersIn(row).filter((reg) => !sure.has(reg)))
}

/** What a table says of its registers, where the device answers in this order. */
export function numberingOf(rows: Row[], known: Known, order: Order, more: number[] = []) {
  const assumed = [...assumedIn(rows), ...more]
  if (typeof order === 'number') return { known, assumed, unplaced: [], lost: [] }
  const read = flatten(rows).filter((row) => !hasNothingToRead(row))
  const sure = read.filter((row) => !row.assumed)
  const missingIn = (answer: Order, from: Row[]) => {
    const placed = placedIn(answer as Positions)
    return from.flatMap(registersIn).filter((reg) => !placed.has(reg))
  }
  const unplaced = missingIn(order, sure)
  // For these the settings have no place either.
  const lost = missingIn(completed(order, { known, assumed, unplaced }), read)
  return { known, assumed, unplaced, lost }
}

/** One option alone shows where the device has it, but isn't chosen: there would be no way back. */
function withoutGuesses(options: Options): Options {
  const all = Object.entries(options)
  const sure = all.filter(([, option]) => typeof option === 'number' || !option.assumed)
  const [only] = sure
  if (!only || sure.length > 1 || all.length === 1) return Object.fromEntries(sure)
  const [name, option] = only
  return { [name]: { ...(typeof option === 'number' ? { code: option } : option), disabled: true } }
}

const certain = ({ options }: ChoiceRow): ChoiceRow['options'] =>
  typeof options === 'function' ? (at) => withoutGuesses(options(at)) : withoutGuesses(options)

/**
 * A table as a deployment can use it: what its settings name is sure, and marked no more. What can't be found in the
 * device's answer is no better than a guess.
 */
export const settled = <R extends Row>(rows: R[], known: Known, lost: number[] = []): R[] =>
  rows.map((row) => {
    if ('rows' in row) return { ...row, rows: settled<Row>(row.rows, known, lost) }
    const own = registersIn(row)
    // A clock can be set all the same.
    const isLost = row.kind !== 'clock' && !hasNothingToRead(row) && own.some((reg) => lost.includes(reg))
    const isNamed = known === true || (own.length > 0 && own.every((reg) => reg in known))
    if (isNamed && !isLost) return { ...row, assumed: undefined }
    const left = isLost ? { ...row, assumed: true as const } : row
    return left.kind === 'choice' ? { ...left, options: certain(left) } : left
  })
