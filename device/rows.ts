import type { Component } from 'vue'
import type { Channel, Manner, Outcome } from './channels.ts'
import { digits, hourLow, placeOf, scaled, signed, spelt, typed, type At, type Place, type Words } from './places.ts'
import { parseRange, type Range } from './range.ts'

/**
 * A message key, a text shown as it is ("=Master"), or one of them with a suffix. A function where the wording depends
 * on what the device holds, such as its grid standard.
 */
export type Label = string | readonly [label: Label, suffix: string | number] | ((at: Words) => Label)

/** `at` sees what is set now, unsaved choices included; `asRead` only what was last read from the device. */
export type Condition = (at: Words, asRead: Words) => unknown
/** A condition that other code can call, too. */
type Test = (at: Words, asRead?: Words) => boolean

export interface Option {
  code: number
  /** Its text, if not its key in the list. */
  says?: Label
  /** Choosing it writes nothing, it only shows or hides the rows that depend on it. */
  unsaved?: true
  /** Shown in the list, but can't be chosen. */
  disabled?: true
  /** Not in the list: it is only shown where the device has it. */
  unlisted?: true
  /** The code is a guess: it is offered only where the settings name the register. */
  assumed?: true
  /** A question to confirm before it is written. */
  ask?: Label
  /** A note beside it in the list. */
  tag?: Label
}
export type Options = Record<string, number | Option>

interface Base {
  when?: Condition
  /**
   * True where the register is a guess, 'write' where nobody knows how it is written. Such a row isn't set up, or can't
   * be changed, until the settings name the register: see registers.ts.
   */
  assumed?: true | 'write'
  manner?: Manner
  /** After a write the page reads the device again, so many milliseconds later: other values change, too. */
  thenRead?: number
}
interface Named extends Base {
  label: Label
  /** Through the cloud people can rename this row: its name is one of these texts. */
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
  /** A fraction is answered with "enter a whole number", not with the range. */
  whole?: true
  /** The value can't be lower than this register: if it is, the field is set to that, and says why. */
  least?: { register: number; says: Label }
  /** The outputs that this value is about, by name, and whether each is on. */
  outputs?: Record<string, boolean>
}
export interface ChoiceRow extends Valued {
  kind: 'choice'
  options: Options | ((at: Words) => Options)
  unit?: string
  /** A register or fact that says whether the lock is closed just now: a padlock shows it. */
  lock?: number
  /** Runs before the choice is written. Unless it returns 'done', nothing is written. */
  check?: (code: number, channel: Channel) => Promise<Outcome>
}
/** Several options at once, one bit for each. */
interface MarksRow extends Valued {
  kind: 'marks'
  options: Record<string, number>
}
export interface TimeRow extends Valued {
  kind: 'time'
  /** Minutes between the times that can be chosen. */
  step: number
  /** The first minutes of the day that can't be chosen through the cloud: some devices take them only on site. */
  barred?: number
}
export interface ClockRow extends Valued {
  kind: 'clock'
  /** The time is written to registers. Most devices take it by a command of its own. */
  inRegisters?: boolean
  /** A date from today on, without a time. */
  day?: true
}
interface PasswordRow extends Valued {
  kind: 'password'
  /** How many digits it has. */
  length: number
  /** The lowest code that the device takes, if not 0000. */
  least?: number
  /** The current one is never shown. */
  hidden?: true
}
export interface ShowRow extends Valued {
  kind: 'show'
  unit: string
  /** The texts of its codes, if it isn't a number. */
  options?: ChoiceRow['options']
}
export interface CommandRow extends Valued {
  kind: 'command'
  value: number
  /** The text of its button, if not "Save". */
  button?: Label
  /** A question to confirm before it runs. */
  ask?: Label
  /** The device goes offline by it, so a missing answer is no failure. */
  mute?: true
  /** The message once it has begun, if that isn't all there is to say. */
  says?: string
}
export interface TextField {
  label: Label
  /** The most characters it can have. */
  most: number | ((at: Words) => number)
  tooLong: Label
  /** Spaces are removed while typing. */
  unspaced?: true
  /** It can't be emptied: saved without a text, it keeps the old one. */
  lasting?: true
  /** The text that the device holds, where it stands in registers. */
  held?(at: Words): string
}
/** Texts that are read and written by requests of their own, with one Save. Without `write` they are only shown. */
export interface TextRow extends Base {
  kind: 'text'
  fields: TextField[]
  read(channel: Channel): Promise<string[] | undefined>
  write?(channel: Channel, texts: string[]): Promise<Outcome>
  /**
   * They are read from the cloud, even on the device's own Wi-Fi. Without internet they can still be written, as long
   * as none of them is empty.
   */
  inCloud?: true
}
/** A link to another page: `to` through the cloud, `local` on the device's own Wi-Fi. */
interface LinkRow extends Named {
  kind: 'link'
  to: string
  local: string
}
interface Divider extends Named {
  kind: 'divider'
}
/** Anything else. Its component gets the device, and `about` as props. */
export interface CustomRow extends Base {
  kind: 'custom'
  component: () => Promise<{ default: Component }>
  about?: object
  /** The fields that it has. What is typed into them is kept with the device until it is saved. */
  fields?: (TextField | ValueRow)[]
}
/** An entry of a list: its words, numbered from 0. */
export type Slot = number[]

/** Entries that people add, change, switch and delete, such as charging periods. */
export interface Entries {
  /** How many there can be. */
  count: number
  /** What can be set in an entry. */
  rows: ValueRow[]
  /** A new entry. */
  fresh: Slot
  /** Where an entry is switched on and off, if it can be. */
  on?: Place
  /** Their number is fixed: none can be added or deleted. */
  fixed?: true
  /**
   * Texts: of an empty list, when it is full, beside an entry that ends on the next day, to confirm that one is deleted,
   * and once it is.
   */
  says?: { none?: Label; full?: Label; overnight?: Label; remove?: Label; removed?: string }
  /** Why an entry can't be saved, by itself or beside the others: a message key. */
  wrong?: (at: Words, others: Slot[]) => string | undefined
}

/** Entries in a device's registers. */
export interface Slots extends Omit<Entries, 'fresh'> {
  /** What a new entry begins with. It can depend on what else the device holds. */
  fresh: Slot | ((at: Words) => Slot)
  /** Where the words of each entry stand. */
  words: (slot: number) => At[]
  /** What an empty slot is written as, if not zeros. Slots of zeros are empty in any case. */
  free?: Slot
  /** Whether a slot holds an entry, if that isn't just any that isn't empty. */
  used?: (at: Words) => unknown
  /** Each entry keeps its slot and is written by itself. Otherwise the whole list is written, without gaps. */
  each?: true
  /** A register that gets the number of an entry that is added, and how many are left after one is deleted. */
  counter?: number
}

export interface SlotsRow extends Base {
  kind: 'slots'
  slots: Slots
}
/** Rows that are saved together, in one write. */
export interface Together extends Named {
  kind: 'together'
  rows: ValueRow[]
  /** The text of its button, if not "Save". */
  button?: Label
  /** Hidden rows are left out of the write. Otherwise they are written back as they were read. */
  shownOnly?: true
  /** A text beside a time that is earlier than the one above it: it is on the next day. */
  overnight?: Label
  /** Why these values can't be saved together. */
  wrong?: (at: Words) => string | undefined
}
export interface Section extends Named {
  kind: 'section'
  rows: Row[]
  /** Shown while the section is closed, in place of its one value. */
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

/** A row for each register, with numbered labels: the points of a curve, or phases. */
export const numbers = (label: Label, registers: number[], range: string, when?: Condition) =>
  registers.map((register, index) => number([label, index + 1], register, range, when))

export const choice = (label: Label, at: At, options: ChoiceRow['options'], when?: Condition): ChoiceRow => ({
  kind: 'choice',
  label,
  place: placeOf(at),
  options,
  when,
})

/** One label for each bit, from the lowest. */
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

/** A plain register holds the hour in its low byte and the minute in its high one. */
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

/** Four digits in one register; or two in each of several registers, which are never shown. */
export const password = (label: Label, reg: number | number[], when?: Condition): PasswordRow => ({
  kind: 'password',
  label,
  ...(typeof reg === 'number'
    ? { place: digits(reg), length: 4 }
    : { place: spelt(...reg), length: 2 * reg.length, hidden: true }),
  when,
})

/** A value that can't be changed: a number with its unit, or the text of a code. */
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

/** A list of entries that people add, change, switch and delete. */
export const list = (slots: Slots, when?: Condition): SlotsRow => ({ kind: 'slots', slots, when })

export const together = (label: Label, rows: ValueRow[], when?: Condition): Together => ({
  kind: 'together',
  label,
  rows,
  when,
})

/** A group in which a choice decides which other rows matter. Only those are written: a device may refuse the rest. */
export const chosen = (row: Together): Together => ({ ...row, shownOnly: true })

/** True while the value is one of these. */
export const is =
  (at: At, ...codes: number[]): Test =>
  (words) =>
    codes.includes(placeOf(at).read(words)!)

/** Like `is`, but also true while the value is unknown: for registers that are a guess, so that they hide nothing. */
export const mayBe =
  (at: At, ...codes: number[]): Test =>
  (words) => {
    const code = placeOf(at).read(words)
    return code === undefined || codes.includes(code)
  }

/** Rows that show only while this holds, in addition to their own conditions. */
export const where = <R extends Row>(holds: Condition, rows: R[]): R[] =>
  rows.map((row) => {
    const { when } = row
    return { ...row, when: when ? (at: Words, asRead: Words) => holds(at, asRead) && when(at, asRead) : holds }
  })

/** The unit of a choice among figures. */
export const measured = (unit: string, row: ChoiceRow): ChoiceRow => ({ ...row, unit })

/** Only multiples of this can be chosen: of a number's unit, or of minutes. */
export function stepped<R extends NumberRow | TimeRow>(step: number, row: R): R {
  if (row.kind === 'time') return { ...row, step }
  const range = { ...(row.range as Range), step }
  return { ...row, range, place: step === 50 ? typed(row.place) : row.place }
}

/** Writes what is chosen from a list or on wheels at once. Typed values and groups keep their Save. */
export function atOnce<R extends Row>(row: R): R {
  if (row.kind === 'section') return { ...row, rows: row.rows.map(atOnce) }
  return ['choice', 'time', 'clock'].includes(row.kind) ? { ...row, atOnce: true } : row
}

/** A row whose requests differ from the usual ones. */
export const sent = <R extends Row>(manner: Manner, row: R): R => ({ ...row, manner })

/** A command that has to be confirmed. */
export const asking = (ask: Label, row: CommandRow): CommandRow => ({ ...row, ask })

/** A row after whose write the page reads the device again, so many milliseconds later. */
export const thenRead = <R extends Row>(after: number, row: R): R => ({ ...row, thenRead: after })

export const hasNothingToRead = ({ kind }: Row) => kind === 'command' || kind === 'password'
const marked =
  (how: true | 'write') =>
  <R extends Row>(row: R): R =>
    'rows' in row
      ? { ...row, rows: row.rows.map(marked(how)) }
      : { ...row, assumed: row.assumed ?? (hasNothingToRead(row) || how) }

/** Marks rows whose register is a guess. */
export const assumed = marked(true)
/** Marks rows that can be read, but nobody knows how they are written. */
export const readable = marked('write')

/** Every row of a table, those in sections too. */
export const flatten = (rows: Row[]): Row[] =>
  rows.flatMap((row) => (row.kind === 'section' || row.kind === 'together' ? [row, ...flatten(row.rows)] : [row]))
