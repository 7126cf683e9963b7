import { twoDigits } from '../base/digits.ts'
import { t } from '../base/words.ts'
import { hyphened } from './facts.ts'
import { writeAll, type Place, type Words } from './places.ts'
import { describeRange, parseNumber } from './range.ts'
import type { ChoiceRow, Label, NumberRow, Option, ShowRow, ValueRow } from './rows.ts'

/** A suffix is separated by one space, even if the text already ends with one. */
export function labelText(label: Label, at: Words = () => undefined): string {
  if (typeof label === 'function') return labelText(label(at), at)
  if (typeof label !== 'string') return `${labelText(label[0], at).trimEnd()} ${String(label[1]).trimStart()}`
  return label.startsWith('=') ? label.slice(1) : label && t(label)
}

/** Tells that what was typed or chosen in these rows isn't saved. */
export function notSaved(labels: Label[], at: Words) {
  const name = [...new Set(labels.map((label) => labelText(label, at)))].join(', ')
  // A list that has a page to itself has no name.
  return name ? t('LeftUnsaved', { name }) : t('NotSaved')
}

export const timeText = (minutes: number) => `${twoDigits(Math.floor(minutes / 60))}:${twoDigits(minutes % 60)}`
export const momentText = (moment: number) => new Date(moment * 60_000).toISOString().slice(0, 16).replace('T', ' ')

export const optionsOf = ({ options = {} }: ChoiceRow | ShowRow, at: Words): (Option & { label: string })[] =>
  Object.entries(typeof options === 'function' ? options(at) : options).map(([label, option]) => ({
    label,
    ...(typeof option === 'number' ? { code: option } : option),
  }))

export const rangeOf = ({ range }: NumberRow, at: Words) => (typeof range === 'function' ? range(at) : range)

/** A value as text. For choices see `optionText`. */
export function fieldText(row: ValueRow, value: string | number | undefined): string {
  if (typeof value !== 'number') return value ?? ''
  if (row.kind === 'time') return timeText(value)
  if (row.kind === 'clock') return momentText(value).slice(0, row.day ? 10 : undefined)
  if (row.kind === 'password') return String(value).padStart(row.length, '0')
  return row.kind === 'choice' || row.kind === 'marks' ? '' : String(value)
}

export const textOf = ({ says, label }: Option & { label: string }) => labelText(says ?? label)

export const optionOf = (row: ChoiceRow | ShowRow, code: unknown, at: Words) =>
  optionsOf(row, at).find((option) => option.code === code)

/** The text of the option with this code, or an empty one. */
export function optionText(row: ChoiceRow | ShowRow, code: number | undefined, at: Words): string {
  const option = optionOf(row, code, at)
  return option ? textOf(option) : ''
}

/** The text of a row that is only shown. */
export function shownText(row: ShowRow, at: Words): string {
  const value = row.place.read(at)
  return row.options ? optionText(row, value, at) : String(value ?? '')
}

/** The options whose bits are set in the value. */
export const markedIn = (options: Record<string, number>, value = 0) =>
  Object.keys(options).filter((name) => value & options[name]!)

/** The value that was entered in a field, or why it is invalid. `instead` replaces an invalid one. */
export function readField(
  row: ValueRow,
  field: string | number | undefined,
  at: Words,
): { value: number } | { problem: string; instead?: number } {
  if (row.kind === 'number') {
    const range = rangeOf(row, at)
    // Who types 5 behind a zero means 5.
    const typed = String(field ?? '').replace(/^(-?)0+(?=\d)/, '$1')
    const value = parseNumber(typed, range)
    const least = row.least && at(row.least.register)
    if (value !== undefined && least !== undefined && value < least)
      return { problem: labelText(row.least!.says), instead: least }
    if (value !== undefined) return { value }
    const isFraction = row.whole && /^\d*\.\d*$/.test(typed)
    return { problem: isFraction ? t('snCount') : describeRange(range, t, at(hyphened) === 1, typed) }
  }
  if (row.kind === 'password' && typeof field !== 'number') {
    const { least = 0, length } = row
    const isWhole = field?.length === length && /^\d+$/.test(field)
    if (isWhole && Number(field) >= least) return { value: Number(field) }
    return { problem: `${t('Range')}：${String(least).padStart(length, '0')}-${'9'.repeat(length)}` }
  }
  return { value: Number(field) }
}

/** Whether a page offers these values as its device stands now: their rows show, and they keep to the limits. */
export function isOffered(values: [ValueRow, number][], { seen, asRead }: Record<'seen' | 'asRead', Words>): boolean {
  const places = values.map(([{ place }, value]): [Place, number] => [place, value])
  const words = new Map(writeAll(places, seen)?.map(({ reg, val }) => [reg, Number(val) & 0xffff]))
  const at: Words = (reg) => words.get(reg) ?? seen(reg)
  return values.every(([row, value]) => {
    if (row.when && !row.when(at, asRead)) return false
    if (row.kind === 'number') return parseNumber(String(value), rangeOf(row, at)) !== undefined
    const option = row.kind === 'choice' ? optionOf(row, value, at) : { disabled: false }
    return option && !option.disabled
  })
}
