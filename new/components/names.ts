import { t } from '../../base/words.ts'

/** What is shown by a name: `name` is a message key, `label` a text as it stands. */
export interface Named {
  name?: string
  label?: string
}

export interface OptionItem extends Named {
  value: string | number
  /** A second, quieter line. */
  secLabel?: string
  disabled?: boolean
}

export const labelOf = ({ name, label }: Named = {}) => label ?? (name ? t(name) : '')

/** One field of each row, by another field; labels follow the language. */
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
      get: () => (field === 'label' ? labelOf(row) : row[field as keyof Row]),
    })
  return map
}
