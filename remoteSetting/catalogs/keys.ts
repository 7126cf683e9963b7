import type { Label, Row } from '../../device/rows.ts'

/** Among them a plain one, one with all abilities, and a grid standard with words of its own. */
const words = [0, 1, 2, 5, 255, 0x0701, 0xffff]

const keysIn = (label: Label): string[] =>
  typeof label === 'string'
    ? [label]
    : typeof label === 'function'
      ? words.flatMap((word) => keysIn(label(() => word)))
      : keysIn(label[0])

/** The message keys of all that a row can say, whatever the device holds: its label, its button, its options. */
export function keysOf(row: Row): string[] {
  if (row.kind === 'slots') return row.slots.rows.flatMap(keysOf)
  const labels: Label[] = 'label' in row ? [row.label] : []
  if (row.kind === 'command') labels.push(row.button ?? '', row.ask ?? '')
  if (row.kind === 'text') labels.push(...row.fields.flatMap(({ label, tooLong }) => [label, tooLong]))
  const options = 'options' in row ? row.options : undefined
  const lists = typeof options === 'function' ? words.map((word) => options(() => word)) : [options ?? {}]
  for (const option of lists.flatMap((list) => Object.entries(list)))
    labels.push((typeof option[1] === 'object' && option[1].says) || option[0])
  return labels.flatMap(keysIn).filter((key) => key && key[0] !== '=')
}
