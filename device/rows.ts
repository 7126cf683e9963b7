import type { Component } from 'vue'
import type { Channel, Manner, Outcome } from './channels.ts'
import { digits, hourLow, placeOf, scaled, signed, spelt, typed, type At, type Place, type Words } from './places.ts'
import { parseRange, type Range } from './range.ts'
import type { Slots } from './slots.ts'

/**
 * A message key, a text as it is written ("=Master"), or one of both with what follows it. Some grid standards have words
 * of their own: there it depends on what the device holds.
 */
export type Label = string | readonly [label: Label, suffix: string | number] | ((at: Words) => Label)

/** Sees choices that can't be saved before the device's own. `asRead` doesn't follow what was saved since. */
export type Condition = (at: Words, asRead: Words) => unknown

export interface Option {
  code: number
  /** What it says, if not its name in the list. */
  says?: Label
  /** Choosing it writes nothing: it only shows or hides the rows that depend on it. */
  unsaved?: true
  /** Listed, but can't be chosen. */
  disabled?: true
  /** Not even listed, only shown where the device has it. */
  unlisted?: true
  /** The code is a guess: offered only where the settings name the register. */
  assumed?: true
  /** What is asked before it is written. */
  ask?: Label
  /** Said of it where it is chosen. */
  tag?: Label
}
export type Options = Record<string, number | Option>

interface Base {
  when?: Condition
  /**
   * The register is a guess, or ('write') it is known only how it is read. What a deployment's settings don't name isn't
   * set up there: see registers.ts.
   */
  assumed?: true | 'write'
  manner?: Manner
  /** An accepted write changes more than the row's own registers: the page reads again, after so many milliseconds. */
  thenRead?: number
}
interface Named extends Base {
  label: Label
  /** Through the cloud people give this row a name of their own: one of these texts, which its title leads to. */
  title?: { texts: TextRow; index: number }
}
interface Valued extends Named {
  place: Place
  /** Stands above it, for those that follow too. */
  heading?: Label
  /** What is chosen is written at once, without a Save. */
  atOnce?: true
}
export interface NumberRow extends Valued {
  kind: 'number'
  range: Range | ((at: Words) => Range)
  /** Who types a fraction is asked for a whole number, before any range. */
  whole?: true
  /** Whoever wants less than the device holds here gets this much, and is told why. */
  least?: { place: Place; says: Label }
  /** Outputs that it stands for: those that are on are lit. */
  outputs?: Record<string, boolean>
}
export interface ChoiceRow extends Valued {
  kind: 'choice'
  options: Options | ((at: Words) => Options)
  unit?: string
  /** Where it stands whether what the choice is about is locked just now, which shows beside it. */
  lock?: Place
  /** Asked before the choice is written. Unless it ends well, nothing is. */
  check?: (code: number, channel: Channel) => Promise<Outcome>
}
/** Any number of choices, a bit for each. */
interface MarksRow extends Valued {
  kind: 'marks'
  options: Record<string, number>
}
export interface TimeRow extends Valued {
  kind: 'time'
  /** Minutes from one choice to the next. */
  step: number
  /** How many minutes after midnight can't be chosen through the cloud. */
  barred?: number
}
export interface ClockRow extends Valued {
  kind: 'clock'
  /** Most devices take the time as a command of its own. */
  inRegisters?: boolean
  /** A day to come, and no time of it. */
  day?: true
}
interface PasswordRow extends Valued {
  kind: 'password'
  /** How many digits it has. */
  length: number
  /** The lowest code that the device takes, if not 0000. */
  least?: number
  /** The one that the device holds is nobody's to see. */
  hidden?: true
}
export interface ShowRow extends Valued {
  kind: 'show'
  unit: string
  /** What its codes mean, where it isn't a number. */
  options?: ChoiceRow['options']
}
export interface CommandRow extends Valued {
  kind: 'command'
  value: number
  /** What its button says, if not "Save". */
  button?: Label
  /** What is asked before it is done. */
  ask?: Label
  /** It cuts the device off: that no answer comes is no failure. */
  mute?: true
}
export interface TextField {
  label: Label
  /** How many characters it can have. */
  most: number | ((at: Words) => number)
  tooLong: Label
  /** Blanks in it are slips. */
  unspaced?: true
  /** Emptied, it stays as it was. */
  lasting?: true
}
/** Texts that have requests of their own. Those that are written together have one Save; some are only shown. */
export interface TextRow extends Base {
  kind: 'text'
  fields: TextField[]
  read(channel: Channel): Promise<string[] | undefined>
  write?(channel: Channel, texts: string[]): Promise<Outcome>
  /**
   * On site, too, only the cloud can tell them. Where it can't be reached they are written all the same, but never with one
   * of them empty.
   */
  inCloud?: true
}
/** The way to another page: through the cloud, and on the device's own Wi-Fi. */
export interface LinkRow extends Named {
  kind: 'link'
  to: string
  local: string
}
interface Divider extends Named {
  kind: 'divider'
}
/** What isn't a value in a register. Its component gets the device, and what it is about. */
export interface CustomRow extends Base {
  kind: 'custom'
  component: () => Promise<{ default: Component }>
  about?: object
}
export interface SlotsRow extends Base {
  kind: 'slots'
  slots: Slots
}
/** Rows with one Save and one write. */
export interface Together extends Named {
  kind: 'together'
  rows: ValueRow[]
  /** What its button says, if not "Save". */
  button?: Label
  /** Rows that don't show stay out of the write; else they go out as they are. */
  shownOnly?: true
}
export interface Section extends Named {
  kind: 'section'
  rows: Row[]
  /** What is said of it while it is closed, if not its one value. */
  summary?: Label
}
/** Rows whose value can be changed. */
export type ValueRow = NumberRow | ChoiceRow | MarksRow | TimeRow | ClockRow | PasswordRow
export type Row =
  | ValueRow
  | ShowRow
  | CommandRow
  | TextRow
  | LinkRow
  | Divider
  | CustomRow
  | SlotsRow
  | Together
  | Section

/** The table of a page, loaded when the page is opened. */
export type Rows = () => Promise<{ default: Section[] }>

export const section = (label: Label, rows: Row[], when?: Condition): Section => ({
  kind: 'section',
  label,
  rows,
  when,
})

/** Says of a closed section what only several of its values tell together. */
export const summed = (summary: Label, row: Section): Section => ({ ...row, summary })

export const divider = (label: Label, when?: Condition): Divider => ({ kind: 'divider', label, when })

/**
 * The range is written as it is shown, "40.0 ~ 65.0 V". Its decimals say how finely the register counts,
 * unless the place has a scale of its own.
 */
export function number(label: Label, at: At, range: string | ((at: Words) => string), when?: Condition): NumberRow {
  if (typeof range === 'function') {
    const place = placeOf(at)
    return { kind: 'number', label, place, range: (at) => parseRange(range(at), place.scale ?? 1), when }
  }
  const own = typeof at === 'number' ? undefined : at.scale
  const limits = parseRange(range, own)
  const belowZero = limits.spans.some(([min]) => min < 0)
  const place = typeof at === 'number' && belowZero ? signed(at) : placeOf(at)
  return {
    kind: 'number',
    label,
    place: own || limits.scale === 1 ? place : scaled(limits.scale, place),
    range: limits,
    when,
  }
}

/** A row for each point of a curve or each phase: their labels are counted. */
export const numbers = (label: Label, registers: number[], range: string, when?: Condition) =>
  registers.map((register, index) => number([label, index + 1], register, range, when))

export const choice = (label: Label, at: At, options: ChoiceRow['options'], when?: Condition): ChoiceRow => ({
  kind: 'choice',
  label,
  place: placeOf(at),
  options,
  when,
})

/** The labels stand for the bits in turn. */
export const marks = (label: Label, at: At, labels: string[], when?: Condition): MarksRow => ({
  kind: 'marks',
  label,
  place: placeOf(at),
  options: Object.fromEntries(labels.map((text, bit) => [text, 1 << bit])),
  when,
})

export const unsaved = (code: number): Option => ({ code, unsaved: true })
export const disabled = (code: number): Option => ({ code, disabled: true })
/** An option whose code is a guess. */
export const guessed = (code: number): Option => ({ code, assumed: true })
export const guesses = <Name extends string>(codes: Record<Name, number>) =>
  Object.fromEntries(Object.entries<number>(codes).map(([name, code]) => [name, guessed(code)])) as Record<Name, Option>

/** A register holds the hour in its low byte, unless the place says otherwise. */
export const time = (label: Label, at: At, when?: Condition): TimeRow => ({
  kind: 'time',
  label,
  place: typeof at === 'number' ? hourLow(at) : at,
  step: 1,
  when,
})

export const clock = (label: Label, place: Place, inRegisters?: 'inRegisters'): ClockRow => ({
  kind: 'clock',
  label,
  place,
  inRegisters: !!inRegisters,
})

export const date = (label: Label, place: Place): ClockRow => ({ ...clock(label, place, 'inRegisters'), day: true })

/** Four digits in one register, or two in each of several: those are never shown. */
export const password = (label: Label, reg: number | number[], when?: Condition): PasswordRow => ({
  kind: 'password',
  label,
  ...(typeof reg === 'number'
    ? { place: digits(reg), length: 4 }
    : { place: spelt(...reg), length: 2 * reg.length, hidden: true }),
  when,
})

/** A value that can't be changed: a number with its unit, or what its code means. */
export const show = (
  label: Label,
  at: At,
  shown: string | NonNullable<ShowRow['options']> = '',
  when?: Condition,
): ShowRow => ({
  kind: 'show',
  label,
  place: placeOf(at),
  ...(typeof shown === 'string' ? { unit: shown } : { unit: '', options: shown }),
  when,
})

export const command = (label: Label, at: At, value = 1, when?: Condition): CommandRow => ({
  kind: 'command',
  label,
  place: placeOf(at),
  value,
  button: 'RunCommand',
  when,
})

export const text = (
  fields: TextRow['fields'],
  read: TextRow['read'],
  write?: TextRow['write'],
  when?: Condition,
): TextRow => ({ kind: 'text', fields, read, write, when })

export const link = (label: Label, to: string, local = to, when?: Condition): LinkRow => ({
  kind: 'link',
  label,
  to,
  local,
  when,
})

export const custom = (component: CustomRow['component'], about?: object, when?: Condition): CustomRow => ({
  kind: 'custom',
  component,
  about,
  when,
})

/** What people can add, change, switch and delete. */
export const list = (slots: Slots, when?: Condition): SlotsRow => ({ kind: 'slots', slots, when })

export const together = (label: Label, rows: ValueRow[], when?: Condition): Together => ({
  kind: 'together',
  label,
  rows,
  when,
})

/** A group whose choice says which of the others count: a device could refuse what it holds of those that don't. */
export const chosen = (row: Together): Together => ({ ...row, shownOnly: true })

/** Holds while one of these codes stands there. */
export const is =
  (at: At, ...codes: number[]): Condition =>
  (words) =>
    codes.includes(placeOf(at).read(words)!)

/** Holds also where nobody knows what stands there: a guess never hides what is sure. */
export const mayBe =
  (at: At, ...codes: number[]): Condition =>
  (words) => {
    const code = placeOf(at).read(words)
    return code === undefined || codes.includes(code)
  }

/** Rows that show only where this holds, besides what each of them asks for. */
export const where = <R extends Row>(holds: Condition, rows: R[]): R[] =>
  rows.map((row) => {
    const { when } = row
    return { ...row, when: when ? (at: Words, asRead: Words) => holds(at, asRead) && when(at, asRead) : holds }
  })

/** The unit of a choice among figures. */
export const measured = (unit: string, row: ChoiceRow): ChoiceRow => ({ ...row, unit })

/** A choice with a lock beside it, open or closed as the device says. */
export const withLock = (lock: At, row: ChoiceRow): ChoiceRow => ({ ...row, lock: placeOf(lock) })

export const whole = (row: NumberRow): NumberRow => ({ ...row, whole: true })

/** A number that can't be less than another one that the device holds. */
export const atLeast = (at: At, says: Label, row: NumberRow): NumberRow => ({
  ...row,
  least: { place: placeOf(at), says },
})

/** Only every so many of a number's unit, or of a time's minutes, can be chosen. */
export function stepped<R extends NumberRow | TimeRow>(step: number, row: R): R {
  if (row.kind === 'time') return { ...row, step }
  const range = { ...(row.range as Range), step }
  return { ...row, range, place: step === 50 ? typed(row.place) : row.place }
}

/** Some devices take midnight, and what lies just behind it, only on site. */
export const notAtMidnight = (row: TimeRow): TimeRow => ({ ...row, barred: 5 })

/** What is chosen from a list or on wheels is written at once. What is typed, or saved as one, keeps its Save. */
export function atOnce<R extends Row>(row: R): R {
  if (row.kind === 'section') return { ...row, rows: row.rows.map(atOnce) }
  return ['choice', 'time', 'clock'].includes(row.kind) ? { ...row, atOnce: true } : row
}

/** What the request of a row has of its own. */
export const sent = <R extends Row>(manner: Manner, row: R): R => ({ ...row, manner })

/** A command that is done only after a yes to this question. */
export const asking = (ask: Label, row: CommandRow): CommandRow => ({ ...row, ask })

/** So many milliseconds after the write the device has other values than before, and the page reads again. */
export const thenRead = <R extends Row>(after: number, row: R): R => ({ ...row, thenRead: after })

export const hasNothingToRead = ({ kind }: Row) => kind === 'command' || kind === 'password'
const marked =
  (how: true | 'write', known: number[] = []) =>
  <R extends Row>(row: R): R => {
    if ('rows' in row) return { ...row, rows: row.rows.map(marked(how, known)) }
    const registers = 'place' in row ? Object.keys(row.place.bits).map(Number) : []
    return registers.some((reg) => known.includes(reg))
      ? row
      : { ...row, assumed: row.assumed ?? (hasNothingToRead(row) || how) }
  }

/** Marks rows whose register is a guess. */
export const assumed = marked(true)
/** Marks all rows but those of known registers. */
export const assumedBut = (known: number[]) => marked(true, known)
/** Marks rows of which it is known how they are read, but not how they are written. */
export const readable = marked('write')

/** Every row of a table, those in sections too. */
export const flatten = (rows: Row[]): Row[] =>
  rows.flatMap((row) => (row.kind === 'section' || row.kind === 'together' ? [row, ...flatten(row.rows)] : [row]))
