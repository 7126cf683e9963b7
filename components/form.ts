import { nextTick } from 'vue'
import type { FieldRule } from 'vant'
import type { Row } from './displayTable.ts'
import { labelOf, type Named, type OptionItem, type Tip } from './names.ts'

interface Item extends Named {
  key: string
  /** Shows the field, by the values of the others. */
  // oxlint-disable-next-line typescript/no-explicit-any -- each form has a record of its own
  when?: (values: any) => unknown
  placeholder?: string
  /** Marks the field, and lets no empty one pass unless there are rules. */
  required?: boolean
  rules?: FieldRule[]
  disabled?: boolean
  /** Behind a question mark. */
  tip?: Tip
  /** Stands above it, for those that follow too: a message key. */
  heading?: string
}

export interface TextItem extends Item {
  /** "number" has decimals, "digit" has none. */
  type?: 'text' | 'number' | 'digit' | 'textarea' | 'password'
  /** For a password of digits. */
  inputmode?: 'numeric'
  unit?: string
  maxlength?: number
  showWordLimit?: boolean
  /** What becomes of a text while it is typed over the one before. */
  clean?: (text: string, before: string) => string
  /** Lets no number pass outside of these. */
  range?: readonly [least: number, most: number]
  /** The least and the most that a number can be once the field is left. */
  clamp?: readonly [least: number, most: number]
  /** Brings the text into its form when the field is left, unless it is empty. */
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

/** The decimal point of half the world. The control would drop it, and make 125 of 12,5. */
export function point({ target }: Event) {
  const field = target as HTMLInputElement
  const at = field.value.includes('.') ? -1 : field.value.indexOf(',')
  if (at >= 0) field.setRangeText('.', at, at + 1, 'end')
}

/** Lets no more decimals in than these. */
export const decimals = (most: number): TextItem['clean'] => {
  const right = new RegExp(`^-?(\\d+(\\.\\d{0,${most}})?)?$`)
  return (text, before) => (right.test(text) ? text : before)
}

/** An empty text is for others to refuse. */
export const isEmail = (text: string) => text === '' || /.+@.+\..+/.test(text)

export type SchemaFormItem = TextItem | ChoiceItem | SwitchItem | DateItem | RangeItem

/** Leading zeros and long numbers would not come back as they were typed. */
const isCode = (text: string) => /^-?0\d/.test(text) || text.replace(/\D/g, '').length > 15

/** A typed number as a number; anything else stays the text that it is. */
export const typed = (text: unknown) =>
  typeof text === 'string' && text.trim() !== '' && Number.isFinite(Number(text)) && !isCode(text) ? Number(text) : text

const within = ([least, most]: readonly [number, number]): FieldRule => ({
  validator: (value) => value === '' || (Number(value) >= least && Number(value) <= most),
  message: `${least} – ${most}`,
})

/** What the page demands of a field, with a required one never empty. */
export const rulesOf = ({ required, rules, placeholder, range }: Item & Pick<TextItem, 'range'>, message: string) =>
  rules ?? [...(required ? [{ required, message: placeholder ?? message }] : []), ...(range ? [within(range)] : [])]

/** What a field holds once it is left. */
export function settled({ type, clamp, formatter }: TextItem, value: unknown) {
  const text = String(value ?? '').trim()
  if (type !== 'number' && type !== 'digit') return text && formatter ? formatter(text) : value
  const number = Number(text)
  if (!text || Number.isNaN(number)) return '' // a lone minus, say
  const [least, most] = clamp ?? [-Infinity, Infinity]
  const kept = number < least ? `${least}` : number > most ? `${most}` : text
  const formed = formatter?.(kept)
  // "0.20000" stays as it was formed.
  return formed === undefined || formed === `${typed(formed)}` ? typed(formed ?? kept) : formed
}

/** On some phones a tap on a button leaves the cursor where it is: the field would keep what it hasn't settled. */
export async function settle() {
  const typing = document.activeElement
  if (typing instanceof HTMLElement && typing.matches('input, textarea')) typing.blur()
  await nextTick()
}

/** A field whose codes or unit nobody knows: what it holds shows as it stands, and goes back so. */
export const asHeld = ({ key, name, label, when }: SchemaFormItem): SchemaFormItem => ({
  ...{ key, name, label, when },
  ...{ type: 'text', disabled: true },
})

/** The fields of a form as the rows of a value table, for a record that is only looked at. */
export const rowsOf = (columns: readonly SchemaFormItem[]): Row[] =>
  columns.map((item) => ({
    key: item.key,
    label: labelOf(item),
    when: item.when,
    unit: 'unit' in item ? item.unit : '',
    format: (value, unit) => {
      if (item.type === 'password') return '••••••••'
      if (item.type === 'switch') return value === (item.activeValue ?? true) ? '✓' : ''
      const text = 'options' in item ? labelOf(item.options.find((one) => `${one.value}` === `${value}`)) : value
      return { value: text, unit }
    },
  }))

/** The first field that must not be empty and is, of a form that isn't in sight. */
export const firstEmpty = (columns: readonly SchemaFormItem[], values: Record<string, unknown>) =>
  columns.find(
    ({ key, required, when }) =>
      required && (!when || when(values)) && [undefined, null, ''].includes(values[key] as ''),
  )
