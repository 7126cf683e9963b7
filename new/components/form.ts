import type { FieldRule } from 'vant'
import type { Named, OptionItem } from './names.ts'

interface Item extends Named {
  key: string
  placeholder?: string
  /** Marks the field, and lets no empty one pass unless there are rules. */
  required?: boolean
  rules?: FieldRule[]
  disabled?: boolean
  /** Explains the field when its question mark is tapped. */
  tip?: string
}

interface TextItem extends Item {
  /** "number" has decimals, "digit" has none. */
  type?: 'text' | 'number' | 'digit' | 'textarea'
  unit?: string
  maxlength?: number
  showWordLimit?: boolean
  /** Brings the text into its form when the field is left. */
  formatter?: (text: string) => string
}

interface ChoiceItem extends Item {
  type: 'picker' | 'radio'
  options: readonly OptionItem[]
  title?: string
  search?: string
  /** Runs before the options open, and keeps them closed by returning false. */
  before?: () => unknown
}

interface SwitchItem extends Item {
  type: 'switch'
  activeValue?: unknown
  inactiveValue?: unknown
}

interface DateItem extends Item {
  type: 'datePicker' | 'timePicker'
  title?: string
  /** Of a date; whole unless told otherwise. */
  form?: 'YYYY-MM-DD' | 'YYYY-MM' | 'YYYY' | 'MM-DD'
  min?: string
  max?: string
}

/** A first and a last day, each under a key of its own. */
interface RangeItem extends Item {
  type: 'timeRange'
  startKey: string
  endKey: string
  title?: string
  min?: string
  max?: string
}

export type SchemaFormItem = TextItem | ChoiceItem | SwitchItem | DateItem | RangeItem

/** A typed number as a number; anything else stays the text that it is. */
export const typed = (text: unknown) =>
  typeof text === 'string' && text.trim() !== '' && Number.isFinite(Number(text)) ? Number(text) : text

/** What the page demands of a field, with a required one never empty. */
export const rulesOf = ({ required, rules, placeholder }: Item, message: string): FieldRule[] =>
  rules ?? (required ? [{ required, message: placeholder ?? message }] : [])
