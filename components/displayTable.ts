import type { Component } from 'vue'
import { t } from '../base/words.ts'
import { type Named, labelOf } from './names.ts'

// oxlint-disable-next-line typescript/no-explicit-any -- each reply has values of its own
type Value = any
export type Values = Record<string, Value>

/** One line of a value table: its name, and how it shows a field of the reply. */
export interface Row extends Named {
  /** The field of the reply. A line without one is a heading. */
  key?: string
  unit?: string
  /** Returns what to show instead of the value, with or without a unit, as `valueTrans` does. */
  format?: (value: Value, unit: string, values: Values) => string | number | { value: string | number; unit: string }
  /** The message key of an explanation, which opens from a question mark beside a heading. */
  tip?: string
  /** Offers to copy the value, or to change it. */
  copy?: boolean
  edit?: boolean
  icon?: Component
  bold?: boolean
  when?: (values: Values) => unknown
}

export interface Line {
  row: Row
  name: string
  value: string
  unit: string
}

/** A unit as it is written; some are words, and some the cloud doesn't know. */
export const unitText = (unit?: string | null) => (unit?.startsWith('unit.') ? t(unit) : (unit ?? ''))

/** Shown for a missing value. Each front end sets its own. */
export const dash = { text: '--' }

const missing = (value: Value) => value === undefined || value === null || value === ''

/** The lines of a table with their values. A value that is missing in the reply becomes a dash without a unit. */
export function linesOf(rows: readonly Row[], reply?: Values | null): Line[] {
  const values = reply ?? {}
  return rows
    .filter((row) => !row.when || row.when(values))
    .map((row) => {
      const name = labelOf(row)
      const given = row.key === undefined ? '' : values[row.key]
      if (row.key === undefined) return { row, name, value: '', unit: '' }
      if (missing(given)) return { row, name, value: dash.text, unit: '' }
      const shown = row.format ? row.format(given, row.unit ?? '', values) : given
      const { value, unit } = typeof shown === 'object' ? shown : { value: shown, unit: row.unit }
      return missing(value)
        ? { row, name, value: dash.text, unit: '' }
        : { row, name, value: String(value), unit: unitText(unit) }
    })
}

export interface Sent {
  name: string
  value?: Value
  unit?: string
}

/** A table whose names come from the cloud, with its values. */
export const asSent = (lines?: readonly Sent[] | null, format?: Row['format']) => ({
  rows: (lines ?? []).map(({ name, unit }, index): Row => ({ key: `${index}`, label: name, unit, format })),
  values: Object.fromEntries((lines ?? []).map(({ value }, index) => [index, value])) as Values,
})
