import { t } from '../base/words.ts'

/** Something with a name: `name` is a message key, `label` a finished text. */
export interface Named {
  name?: string
  label?: string
}

/** A text that explains something, or a function that opens a longer explanation. */
export type Tip = string | (() => unknown)

export interface OptionItem extends Named {
  value: string | number
  /** A second, quieter line. */
  secLabel?: string
  picture?: string
  disabled?: boolean
  /** Opens from a question mark; only for options side by side. */
  tip?: Tip
}

/** Options from values and message keys, in the order in which they are offered. */
export const named = <Value extends string | number>(...rows: [Value, string][]) =>
  rows.map(([value, name]) => ({ value, name }))

/** The same, numbered from 1. */
export const counted = (...names: string[]) => names.map((name, index) => ({ value: index + 1, name }))

export const labelOf = ({ name, label }: Named = {}) => label ?? (name ? t(name) : '')

/** An object from the `key` of each row to its `field`. Labels are translated when read, as the language may change. */
export function getObjMap<Row extends Named, Field extends keyof Row | 'label' = 'label'>(
  rows: readonly Row[],
  field: Field = 'label' as Field,
  key: keyof Row = 'value' as keyof Row,
) {
  type Value = Field extends 'label' ? string : Row[Field & keyof Row]
  const map = {} as Record<string | number, Value | undefined>
  for (const row of rows)
    Object.defineProperty(map, row[key] as string | number, {
      enumerable: true,
      configurable: true, // some clouds list a value twice
      get: () => (field === 'label' ? labelOf(row) : row[field as keyof Row]),
    })
  return map
}
