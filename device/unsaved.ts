import type { Device } from './device.ts'
import { registersIn } from './places.ts'
import type { Label, Row, ValueRow } from './rows.ts'
import { isChanged, listIn } from './slots.ts'
import { optionOf } from './values.ts'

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
