import { hasText, t } from '../../base/words.ts'

// How values stand on the pages. A missing value is "-", zero is a value.

export type Value = number | string | null | undefined
const isMissing = (value: Value): value is null | undefined | '' =>
  value === undefined || value === null || value === ''

export const ifNull = (value: Value, unit = '') => (isMissing(value) ? '-' : `${value}${unit}`)

/** With so many decimals, as `format` of a row: what is no number is left to the row. */
export const fixed = (decimals: number) => (value: Value) =>
  isMissing(value) || Number.isNaN(Number(value)) ? '' : Number(value).toFixed(decimals)

/** What a code means, by the message keys that begin with its group: nothing for one that nobody knows. */
export function meaning(group: string, code: Value) {
  const key = `${group}.${code}`
  return hasText(key) ? t(key) : ''
}

/** What a unit becomes from 1000 on. */
const larger: Record<string, string> = { W: 'kW', kW: 'MW', MW: '', kWh: 'MWh' }

/** In the unit that suits its size: the two stand apart for a row, and for figures larger than their unit. */
export function scaled(value: Value, unit: string, decimals = 1): { value: string; unit: string } {
  const number = Number(value)
  if (isMissing(value) || Number.isNaN(number)) return { value: '-', unit }
  if (!(unit in larger)) return { value: String(number), unit: '' }
  if (Math.abs(number) < 1000) return { value: number.toFixed(unit === 'W' ? 0 : decimals), unit }
  return larger[unit]
    ? { value: (number / 1000).toFixed(decimals), unit: larger[unit] }
    : { value: String(number), unit: '' }
}

export function units(given: Value, givenUnit: string, decimals = 1) {
  if (isMissing(given)) return '-'
  const { value, unit } = scaled(given, givenUnit, decimals)
  return value + unit
}
