import { twoDigits } from '../base/digits.ts'
import { settings } from '../base/settings.ts'
import { t } from '../base/words.ts'
import type { Words } from './places.ts'
import { describeRange, parseNumber } from './range.ts'
import type { ChoiceRow, Label, NumberRow, Option, Row, ShowRow, ValueRow } from './rows.ts'

/** What follows a text stands apart from it, whether or not the text ends in a blank. */
export function labelText(label: Label, at: Words = () => undefined): string {
  if (typeof label === 'function') return labelText(label(at), at)
  if (typeof label !== 'string') return `${labelText(label[0], at).trimEnd()} ${String(label[1]).trimStart()}`
  return label.startsWith('=') ? label.slice(1) : label && t(label)
}

/** Nothing is written to a register that is only assumed, unless the settings say that they are right. */
export const onlyShown = ({ assumed }: Row) => !!assumed && !settings.confirmedRegisters

export const timeText = (minutes: number) => `${twoDigits(Math.floor(minutes / 60))}:${twoDigits(minutes % 60)}`
export const momentText = (moment: number) => new Date(moment * 60_000).toISOString().slice(0, 16).replace('T', ' ')

export const optionsOf = ({ options }: ChoiceRow, at: Words): (Option & { label: string })[] =>
  Object.entries(typeof options === 'function' ? options(at) : options).map(([label, option]) => ({
    label,
    ...(typeof option === 'number' ? { code: option } : option),
  }))

export const rangeOf = ({ range }: NumberRow, at: Words) => (typeof range === 'function' ? range(at) : range)

/** A value as people read it. Choices are read by their options. */
export function fieldText(row: ValueRow | ShowRow, value: string | number | undefined): string {
  if (typeof value !== 'number') return value ?? ''
  if (row.kind === 'time') return timeText(value)
  if (row.kind === 'clock') return momentText(value)
  if (row.kind === 'password') return String(value).padStart(4, '0')
  return row.kind === 'choice' ? '' : String(value)
}

/** What stands in a row's field as a value, or what is wrong with it. */
export function readField(
  row: ValueRow,
  field: string | number | undefined,
  at: Words,
): { value: number } | { problem: string } {
  if (row.kind === 'number') {
    const value = parseNumber(String(field ?? ''), rangeOf(row, at))
    return value === undefined ? { problem: describeRange(rangeOf(row, at), t) } : { value }
  }
  if (row.kind === 'password' && typeof field !== 'number') {
    const { least = 0 } = row
    if (/^\d{4}$/.test(field ?? '') && Number(field) >= least) return { value: Number(field) }
    return { problem: `${t('Range')}：${String(least).padStart(4, '0')}-9999` }
  }
  return { value: Number(field) }
}
