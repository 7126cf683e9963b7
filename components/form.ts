import { nextTick } from 'vue'
import type { FieldRule } from 'vant'
import { t } from '../base/words.ts'
import type { Row } from './displayTable.ts'
import { labelOf, type Named, type OptionItem, type Tip } from './names.ts'

interface Item extends Named {
  key: string
  /** Shows the field, by the values of the others. */
  // oxlint-disable-next-line typescript/no-explicit-any -- each form has a record of its own
  when?: (values: any) => unknown
  placeholder?: string
  /** Marks the field, and demands a value unless there are `rules`. */
  required?: boolean
  rules?: FieldRule[]
  disabled?: boolean
  /** An explanation that opens from a question mark. */
  tip?: Tip
  /** Stands above it, for those that follow too: a message key. */
  heading?: string
}

export interface TextItem extends Item {
  /** "number" has decimals, "digit" is a whole number from 0. */
  type?: 'text' | 'number' | 'digit' | 'textarea' | 'password'
  /** For a text of digits, such as a password. */
  inputmode?: 'numeric'
  unit?: string
  maxlength?: number
  showWordLimit?: boolean
  /** Corrects the text while the user types. */
  clean?: (text: string, before: string) => string
  /** Numbers outside of these limits are refused. */
  range?: readonly [least: number, most: number]
  /** When the field is left, a number outside of these limits is set to the nearer one. */
  clamp?: readonly [least: number, most: number]
  /** Formats the text when the field is left, unless it is empty. */
  formatter?: (text: string) => string
}

interface ChoiceItem extends Item {
  type: 'picker' | 'radio'
  options: readonly OptionItem[]
  title?: string
  search?: string
  /** Called before the options open; where it gives nothing, they stay closed. */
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
  /** The form of the date, YYYY-MM-DD if not given. */
  form?: 'YYYY-MM-DD' | 'YYYY-MM' | 'YYYY' | 'MM-DD'
  min?: string
  max?: string
}

/** A range of days, whose first and last day have their own keys. */
interface RangeItem extends Item {
  type: 'timeRange'
  startKey: string
  endKey: string
  title?: string
  min?: string
  max?: string
}

/** Makes a point of a decimal comma. The kit's number field would drop it and turn 12,5 into 125. */
export function point({ target }: Event) {
  const field = target as HTMLInputElement
  const at = field.value.includes('.') ? -1 : field.value.indexOf(',')
  if (at >= 0) field.setRangeText('.', at, at + 1, 'end')
}

/** Allows so many decimals at most. */
export const decimals = (most: number): TextItem['clean'] => {
  const right = new RegExp(`^-?(\\d+(\\.\\d{0,${most}})?)?$`)
  return (text, before) => {
    // Who types .25 would get 25 if only the point were refused.
    if (most && (text === '.' || (before === '-' && text === '-.'))) return text.replace('.', '0.')
    return right.test(text) ? text : before
  }
}

/** One address, as two in one field get no mail. An empty text is true: whether that is allowed is up to `required`. */
export const isEmail = (text: string) => text === '' || /^[^\s@,;]+@[^\s@,;]+\.[^\s@,;]+$/.test(text.trim())

export type SchemaFormItem = TextItem | ChoiceItem | SwitchItem | DateItem | RangeItem

/** Digits that must stay a text: as a number they would lose leading zeros or their last digits. */
const isCode = (text: string) => /^-?0\d/.test(text) || text.replace(/\D/g, '').length > 15

/** Turns a text into a number if it is one. */
export const typed = (text: unknown) =>
  typeof text === 'string' && text.trim() !== '' && Number.isFinite(Number(text)) && !isCode(text) ? Number(text) : text

const within = ([least, most]: readonly [number, number]): FieldRule => ({
  validator: (value) => value === '' || (Number(value) >= least && Number(value) <= most),
  message: `${least} – ${most}`,
})

/** Some clouds send 10 as 10.0. */
const isBroken = (value: unknown) => /\.(\d*[1-9]|\d{3})/.test(`${value}`)
/** Some write ten thousand as 10.000. Were it made 10, a tap on Save would send that before anybody sees it. */
const whole: FieldRule = { validator: (value) => !isBroken(value), message: () => t('EVChange.positiveInteger') }

/** The rules of a field: its own ones, or those that follow from `required` and `range`. */
export function rulesOf(item: SchemaFormItem, message: string): FieldRule[] {
  const { type, required, placeholder } = item
  const rules = item.rules ?? (required ? [{ required, message: placeholder ?? message }] : [])
  const range = !item.rules && 'range' in item && item.range
  return [...(type === 'digit' ? [whole] : []), ...rules, ...(range ? [within(range)] : [])]
}

/** The value of a field after it was left. */
export function settled({ type, clamp, formatter }: TextItem, value: unknown) {
  const text = String(value ?? '').trim()
  if (type !== 'number' && type !== 'digit') {
    if (text && formatter) return formatter(text)
    // Phones put a blank after a word that they complete, and copied codes bring theirs along.
    return typeof value === 'string' && type !== 'password' ? text : value
  }
  const number = Number(text)
  if (!text || Number.isNaN(number)) return '' // a lone minus, say
  if (type === 'digit' && isBroken(text)) return text
  const [least, most] = clamp ?? [-Infinity, Infinity]
  // Who types 5 behind a 0 has 05. A formatter gets the text as it was typed.
  const plain = formatter ? text : text.replace(/^(-?)0+(?=\d)/, '$1')
  const kept = number < least ? `${least}` : number > most ? `${most}` : plain
  const formed = formatter?.(kept)
  // A formatted text such as "0.20000" stays a text, as a number would lose its zeros.
  return formed === undefined || formed === `${typed(formed)}` ? typed(formed ?? kept) : formed
}

/** Leaves the field that has the cursor, so that its value is `settled`. On some phones a tap on a button doesn't. */
export async function settle() {
  const typing = document.activeElement
  if (typing instanceof HTMLElement && typing.matches('input, textarea')) typing.blur()
  await nextTick()
}

/** A field whose codes or unit are unknown: its value is shown as it is, and sent back unchanged. */
export const asHeld = ({ key, name, label, when }: SchemaFormItem): SchemaFormItem => ({
  key,
  name,
  label,
  when,
  type: 'text',
  disabled: true,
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

/** The first required field without a value, for a form that isn't on the page. */
export const firstEmpty = (columns: readonly SchemaFormItem[], values: Record<string, unknown>) =>
  columns.find(
    ({ key, required, when }) =>
      required && (!when || when(values)) && [undefined, null, ''].includes(values[key] as ''),
  )
