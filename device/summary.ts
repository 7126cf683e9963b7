import type { Device } from './device.ts'
import type { Label, Row, Section, ValueRow } from './rows.ts'
import { isChanged } from './slots.ts'
import { fieldText, labelText, optionText, rangeOf } from './values.ts'

const isValue = (row: Row): row is ValueRow => ['number', 'choice', 'time', 'clock'].includes(row.kind)

/** What is set in a section, where that is one value: its only row, or the one that bears its name. */
export function summaryOf({ label, rows }: Section, device: Device): string {
  const at = device.image.seen
  const shown = rows.filter((row) => device.shows(row))
  const title = labelText(label, at)
  const row = shown.length === 1 ? shown[0]! : shown.find((row) => isValue(row) && labelText(row.label, at) === title)
  if (!row || !isValue(row) || row.assumed === true) return ''
  const value = row.place.read(device.image.at)
  if (row.kind === 'choice') return optionText(row, value, at)
  const unit = row.kind === 'number' ? rangeOf(row, at).unit : ''
  return [fieldText(row, value), value !== undefined && unit].filter(Boolean).join(' ')
}

/** What was typed or chosen there, and is not what the device holds. A list bears the name of its section. */
export function unsavedIn(rows: Row[], device: Device, heading: Label = ''): Label[] {
  return rows.flatMap((row) => {
    if (device.saving.has(row)) return []
    if ('rows' in row) return unsavedIn(row.rows, device, row.label || heading)
    if (row.kind === 'slots') return isChanged(row, device) ? [heading] : []
    if (row.kind === 'text') {
      const held = device.texts.get(row)
      return row.fields.flatMap((field, index) =>
        (device.drafts.get(field) ?? held?.[index]) === held?.[index] ? [] : [field.label],
      )
    }
    const draft = device.drafts.get(row as ValueRow)
    if (draft === undefined || draft === '') return []
    return Number(draft) === (row as ValueRow).place.read(device.image.at) ? [] : [(row as ValueRow).label]
  })
}
