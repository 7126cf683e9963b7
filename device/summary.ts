import type { Device } from './device.ts'
import { registersIn, type Words } from './places.ts'
import type { Label, Row, Section, Together, ValueRow } from './rows.ts'
import { isChanged, listIn } from './slots.ts'
import { fieldText, labelText, optionOf, optionText, rangeOf } from './values.ts'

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

/** The choice that a row shows, if it is one without a Save: other rows or pages bring the device to it. */
function unsavedChoice(row: Row, { image: { seen } }: Device, given: Map<object, unknown>) {
  if (row.kind !== 'choice') return
  // Such a row is being saved.
  const places = [...given.keys()].flatMap((field) => ('place' in field ? [(field as ValueRow).place] : []))
  if (places.flatMap(registersIn).some((reg) => reg in row.place.bits)) return
  const code = row.place.read(seen)
  return optionOf(row, code, seen)?.unsaved ? code : undefined
}

interface Change {
  label: Label
  /** Whether the device has it all the same, by a save without an answer or from another page. */
  isHeld(): boolean | Promise<boolean>
}

/** The labels of rows with unsaved changes. A list goes by the name of its section. */
export const unsavedIn = (rows: Row[], device: Device) => changesIn(rows, device).map(({ label }) => label)

export function changesIn(rows: Row[], device: Device, heading: Label = ''): Change[] {
  /** What is being saved counts as saved: its outcome will be told. */
  const given = new Map([...device.saving.values()].flatMap((one) => one.given))
  return rows.flatMap((row) => {
    if (!device.shows(row) && !device.image.isDoubted()) return []
    if ('rows' in row) return changesIn(row.rows, device, row.label || heading)
    if (row.kind === 'slots') {
      const list = String(device.lists.get(row)?.to)
      const isHeld = () => list === String(listIn(row, device))
      return isChanged(row, device) && list !== given.get(row) ? [{ label: heading, isHeld }] : []
    }
    if (row.kind === 'custom')
      return (row.fields ?? []).flatMap((field) => {
        const draft = device.drafts.get(field)
        const isHeld = () => 'held' in field && field.held?.(device.image.at) === draft
        return [undefined, given.get(field)].includes(draft) ? [] : [{ label: field.label, isHeld }]
      })
    if (row.kind === 'text') {
      const held = device.texts.get(row)
      return row.fields.flatMap((field, index) => {
        const draft = device.drafts.get(field)
        const isHeld = async () => (await device.readTexts(row))?.[index] === draft
        return [undefined, given.get(field) ?? held?.[index]].includes(draft) ? [] : [{ label: field.label, isHeld }]
      })
    }
    const draft = device.drafts.get(row as ValueRow) ?? unsavedChoice(row, device, given)
    if (draft === undefined || draft === '') return []
    const { label, place } = row as ValueRow
    const isHeld = () => Number(draft) === place.read(device.image.at)
    const isGiven = given.has(row as ValueRow) ? Number(draft) === given.get(row as ValueRow) : isHeld()
    return isGiven ? [] : [{ label, isHeld }]
  })
}
