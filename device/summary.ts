import type { Device } from './device.ts'
import type { Words } from './places.ts'
import type { Label, Row, Section, Together, ValueRow } from './rows.ts'
import { fieldText, labelText, optionText, rangeOf } from './values.ts'

const isValue = (row: Row): row is ValueRow => ['number', 'choice', 'time', 'clock'].includes(row.kind)

/** What a closed section shows: the value of its only row, or of the row with the section's name. */
export function summaryOf({ label, rows, summary }: Section, device: Device): string {
  const at = device.image.seen
  const shown = rows.filter((row) => device.shows(row))
  if (summary) {
    const isUnread = shown.some((row) => 'place' in row && row.place.read(device.image.at) === undefined)
    return isUnread ? '' : labelText(summary, at)
  }
  const row = shown.length === 1 ? shown[0]! : named(label, shown.filter(isValue), at)
  if (row?.kind === 'together') return groupText(row, label, device)
  return row && isValue(row) ? valueText(row, device) : ''
}

const named = (label: Label, rows: ValueRow[], at: Words) =>
  rows.find((row) => labelText(row.label, at) === labelText(label, at))

function valueText(row: ValueRow, { image: { at, seen } }: Device) {
  if (row.assumed === true) return ''
  const value = row.place.read(at)
  const text = row.kind === 'choice' ? optionText(row, value, seen) : fieldText(row, value)
  const unit = row.kind === 'choice' ? row.unit : row.kind === 'number' && rangeOf(row, seen).unit
  return text && unit ? `${text} ${unit}` : text
}

/**
 * The values of a group, up to two. If its main switch is off, only that; two values of the same kind with their
 * labels.
 */
function groupText({ rows }: Together, heading: Label, device: Device) {
  const at = device.image.seen
  const values = rows.filter((row) => isValue(row) && device.shows(row))
  const main = named(heading, values, at)
  const others = values.filter((row) => row !== main)
  if (main && !(main.place.read(at) && others.length)) return valueText(main, device)
  const texts = others.map((row) => valueText(row, device))
  if (others.length > 2 || texts.includes('')) return ''
  const isPair = others.length === 2 && others[0]!.kind === others[1]!.kind
  return texts.map((text, index) => (isPair ? `${labelText(others[index]!.label, at)} ${text}` : text)).join(' / ')
}
