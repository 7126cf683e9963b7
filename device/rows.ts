import type { Component } from 'vue'
import { digits, hourLow, placeOf, scaled, signed, typed, type Place, type Words } from './places.ts'
import { parseRange, type Range } from './range.ts'

/**
 * A message key, a text as it is written ("=Master"), or one of both with what follows it. Some grid standards have words
 * of their own: there it depends on what the device holds.
 */
export type Label = string | readonly [label: Label, suffix: string | number] | ((at: Words) => Label)

/** Sees choices that can't be saved before the device's own. `asRead` doesn't follow what was saved since. */
export type Condition = (at: Words, asRead: Words) => unknown

export interface Option {
  code: number
  /** Choosing it writes nothing: it only shows or hides the rows that depend on it. */
  unsaved?: true
  /** Listed, but can't be chosen. */
  disabled?: true
}
export type Options = Record<string, number | Option>

/** What the request of a row has of its own. */
export interface Manner {
  /** On the device's own Wi-Fi some rows put their registers under a field with a capital letter. */
  field?: 'Data'
  /** Through the cloud some rows leave the device type out. */
  untyped?: true
  /** How long to wait for the answer, in milliseconds. */
  patience?: number
}

interface Base {
  when?: Condition
  /** No document confirms the registers: the value is shown, and saved only where the settings say that they are right. */
  assumed?: true
  manner?: Manner
  /** An accepted write changes more than the row's own registers: the page reads again, after so many milliseconds. */
  thenRead?: number
}
interface Named extends Base {
  label: Label
}
interface Valued extends Named {
  place: Place
}
export interface NumberRow extends Valued {
  kind: 'number'
  range: Range | ((at: Words) => Range)
}
export interface ChoiceRow extends Valued {
  kind: 'choice'
  options: Options | ((at: Words) => Options)
  unit?: string
}
export interface TimeRow extends Valued {
  kind: 'time'
  /** Minutes from one choice to the next. */
  step: number
}
export interface ClockRow extends Valued {
  kind: 'clock'
  /** Most devices take the time as a command of its own. */
  inRegisters?: boolean
}
export interface PasswordRow extends Valued {
  kind: 'password'
  /** The lowest code that the device takes, if not 0000. */
  least?: number
}
export interface ShowRow extends Valued {
  kind: 'show'
  unit: string
}
export interface CommandRow extends Valued {
  kind: 'command'
  value: number
  /** What its button says, if not "Save". */
  button?: Label
}
export interface Divider extends Named {
  kind: 'divider'
}
/** What isn't a value in a register. Its component gets the device and this row. */
export interface CustomRow extends Base {
  kind: 'custom'
  component: () => Promise<{ default: Component }>
}
/** Rows with one Save and one write. */
export interface Together extends Named {
  kind: 'together'
  rows: ValueRow[]
}
export interface Section extends Named {
  kind: 'section'
  rows: Row[]
}
/** Rows whose value can be changed. */
export type ValueRow = NumberRow | ChoiceRow | TimeRow | ClockRow | PasswordRow
export type Row = ValueRow | ShowRow | CommandRow | Divider | CustomRow | Together | Section

/** The table of a page, loaded when the page is opened. */
export type Rows = () => Promise<{ default: Section[] }>

type At = number | Place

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

export const unsaved = (code: number): Option => ({ code, unsaved: true })
export const disabled = (code: number): Option => ({ code, disabled: true })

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

export const password = (label: Label, reg: number, when?: Condition): PasswordRow => ({
  kind: 'password',
  label,
  place: digits(reg),
  when,
})

export const show = (label: Label, at: At, unit = '', when?: Condition): ShowRow => ({
  kind: 'show',
  label,
  place: placeOf(at),
  unit,
  when,
})

export const command = (label: Label, at: At, value = 1, when?: Condition): CommandRow => ({
  kind: 'command',
  label,
  place: placeOf(at),
  value,
  when,
})

export const custom = (component: CustomRow['component'], when?: Condition): CustomRow => ({
  kind: 'custom',
  component,
  when,
})

export const together = (label: Label, rows: ValueRow[], when?: Condition): Together => ({
  kind: 'together',
  label,
  rows,
  when,
})

/** Holds while one of these codes stands there. */
export const is =
  (at: At, ...codes: number[]): Condition =>
  (words) =>
    codes.includes(placeOf(at).read(words)!)

/** Rows that show only where this holds, besides what each of them asks for. */
export const where = <R extends Row>(holds: Condition, rows: R[]): R[] =>
  rows.map((row) => {
    const { when } = row
    return { ...row, when: when ? (at: Words, asRead: Words) => holds(at, asRead) && when(at, asRead) : holds }
  })

/** The unit of a choice among figures. */
export const measured = (unit: string, row: ChoiceRow): ChoiceRow => ({ ...row, unit })

/** Only every so many of a number's unit, or of a time's minutes, can be chosen. */
export function stepped<R extends NumberRow | TimeRow>(step: number, row: R): R {
  if (row.kind === 'time') return { ...row, step }
  const range = { ...(row.range as Range), step }
  return { ...row, range, place: step === 50 ? typed(row.place) : row.place }
}

export const asked = <R extends Row>(manner: Manner, row: R): R => ({ ...row, manner })

/** So many milliseconds after the write the device has other values than before, and the page reads again. */
export const thenRead = <R extends Row>(after: number, row: R): R => ({ ...row, thenRead: after })

/** Marks registers that no document confirms. */
export const assumed = <R extends Row>(row: R): R =>
  'rows' in row ? { ...row, assumed: true, rows: row.rows.map(assumed) } : { ...row, assumed: true }

/** Every row of a table, those in sections too. */
export const flatten = (rows: Row[]): Row[] =>
  rows.flatMap((row) => (row.kind === 'section' || row.kind === 'together' ? [row, ...flatten(row.rows)] : [row]))
