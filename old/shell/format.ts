import { hasText, t } from '../../base/words.ts'

// Formats values. A missing one becomes "-", but zero doesn't.

export type Value = number | string | null | undefined
const isMissing = (value: Value): value is null | undefined | '' =>
  value === undefined || value === null || value === ''

export const ifNull = (value: Value, unit = '') => (isMissing(value) ? '-' : `${value}${unit}`)

/** Without the minus of "-0.0". */
const rounded = (number: number, decimals: number) => number.toFixed(decimals).replace(/^-(?=[0.]+$)/, '')

/** A `format` for table rows, with so many decimals. Empty if the value isn't a number: the row then shows a dash. */
export const fixed = (decimals: number) => (value: Value) =>
  isMissing(value) || Number.isNaN(Number(value)) ? '' : rounded(Number(value), decimals)

/** The text with the message key "group.code", or an empty one for an unknown code. */
export function meaning(group: string, code: Value) {
  const key = `${group}.${code}`
  return hasText(key) ? t(key) : ''
}

/** The next larger unit, used from 1000 on. */
const larger: Record<string, string> = { W: 'kW', kW: 'MW', MW: '', kWh: 'MWh' }

/** The value in a unit that suits its size. */
export function scaled(value: Value, unit: string, decimals = 1): { value: string; unit: string } {
  const number = Number(value)
  if (isMissing(value) || Number.isNaN(number)) return { value: '-', unit }
  if (!(unit in larger)) return { value: String(number), unit: '' }
  if (Math.abs(number) < 1000) return { value: rounded(number, unit === 'W' ? 0 : decimals), unit }
  return larger[unit]
    ? { value: (number / 1000).toFixed(decimals), unit: larger[unit] }
    : { value: String(number), unit: '' }
}

export function units(given: Value, givenUnit: string, decimals = 1) {
  if (isMissing(given)) return '-'
  const { value, unit } = scaled(given, givenUnit, decimals)
  return value + unit
}
