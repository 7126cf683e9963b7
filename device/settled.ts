import { placedIn, type Order } from './order.ts'
import { placeOf, registersIn } from './places.ts'
import { placeFor, type Known } from './registers.ts'
import { flatten, hasNothingToRead, type ChoiceRow, type Option, type Options, type Row } from './rows.ts'

// Applies a deployment's settings to a table: which guesses they confirm, and what stays not set up.

function registersOf(row: Row): number[] {
  if ('place' in row) return registersIn(row.place)
  if (row.kind !== 'slots') return []
  const { count, words } = row.slots
  return Array.from({ length: count }, (_, slot) => words(slot).flatMap((at) => registersIn(placeOf(at)))).flat()
}

/** The registers of a table that are guesses on all of its rows. */
export function assumedIn(rows: Row[]): number[] {
  const all = flatten(rows)
  const sure = new Set(all.filter(({ assumed }) => assumed !== true).flatMap(registersOf))
  return all
    .filter(({ assumed }) => assumed === true)
    .flatMap((row) => registersOf(row).filter((reg) => !sure.has(reg)))
}

/** How the registers of a table translate, for a device that answers in this order. */
export function numberingOf(rows: Row[], known: Known, order: Order, more: number[] = []) {
  const all = flatten(rows)
  // A documented register can be named, too. It is read where it will be written.
  const renamed = all.filter((row) => !row.assumed).flatMap(registersOf)
  const assumed = [...assumedIn(rows), ...renamed.filter((reg) => known !== true && reg in known), ...more]
  if (typeof order === 'number') return { known, assumed, unplaced: [] }
  const placed = placedIn(order)
  const read = all.filter((row) => !hasNothingToRead(row))
  return { known, assumed, unplaced: [...read.flatMap(registersOf), ...more].filter((reg) => !placed.has(reg)) }
}

/**
 * Leaves out options whose codes are guesses. Unless two remain that are written, none can be chosen: nobody could undo
 * that.
 */
function withoutGuesses(options: Options): Options {
  const all = Object.entries(options).map(([name, option]) => [name, whole(option)] as const)
  const sure = all.filter(([, { assumed }]) => !assumed)
  const written = sure.filter(([, { unsaved, disabled }]) => !unsaved && !disabled)
  if (sure.length === all.length || written.length > 1) return Object.fromEntries(sure)
  return Object.fromEntries(sure.map(([name, option]) => [name, { ...option, disabled: true }]))
}
const whole = (option: Options[string]): Option => (typeof option === 'number' ? { code: option } : option)

const certain = ({ options }: ChoiceRow): ChoiceRow['options'] =>
  typeof options === 'function' ? (at) => withoutGuesses(options(at)) : withoutGuesses(options)

/**
 * The table without the marks of what the settings name. A register that the device's answer doesn't list counts as a
 * guess, too.
 */
export function settled<R extends Row>(rows: R[], known: Known, unplaced: number[] = []): R[] {
  const isLost = (reg: number) => unplaced.includes(reg) && placeFor(known, reg) === undefined
  return rows.map((row) => {
    if ('rows' in row) return { ...row, rows: settled<Row>(row.rows, known, unplaced) }
    const own = registersOf(row)
    // A clock can be set wherever it is read, most by a command that needs no register.
    const isUnread = row.kind !== 'clock' && !hasNothingToRead(row) && own.some(isLost)
    const isCommand = row.kind === 'clock' && !row.inRegisters
    const isNamed = known === true || isCommand || (own.length > 0 && own.every((reg) => reg in known))
    if (isNamed && !isUnread) return { ...row, assumed: undefined }
    const left = isUnread ? { ...row, assumed: true as const } : row
    return left.kind === 'choice' ? { ...left, options: certain(left) } : left
  })
}
