// How values stand on the pages. A missing value is "-", zero is a value.

export type Value = number | string | null | undefined
const isMissing = (value: Value): value is null | undefined | '' =>
  value === undefined || value === null || value === ''

export const ifNull = (value: Value, unit = '') => (isMissing(value) ? '-' : `${value}${unit}`)

/** With so many decimals, as `format` of a row: what is no number is left to the row. */
export const fixed = (decimals: number) => (value: Value) =>
  isMissing(value) || Number.isNaN(Number(value)) ? '' : Number(value).toFixed(decimals)

export function numFilter(value: Value, decimals = 0, unit = '') {
  const figure = fixed(decimals)(value)
  return figure ? figure + unit : '-'
}

export const fixed2 = (value: Value) => numFilter(value, 2)

export const cutText = (text: string | null | undefined, length = 10) =>
  text && text.length > length ? `${text.slice(0, length)}...` : (text ?? '')

/** What a unit becomes from 1000 on. */
const larger: Record<string, string> = { W: 'kW', kW: 'MW', MW: '', kWh: 'MWh' }

/** In the unit that suits its size: the two stand apart for a row, and for figures larger than their unit. */
export function scaled(value: Value, unit: string, decimals = 1): { value: string; unit: string } {
  const number = Number(value)
  if (isMissing(value)) return { value: '-', unit }
  if (!(unit in larger)) return { value: String(number), unit: '' }
  if (Math.abs(number) < 1000) return { value: number.toFixed(unit === 'W' ? 0 : decimals), unit }
  return larger[unit]
    ? { value: (number / 1000).toFixed(decimals), unit: larger[unit] }
    : { value: String(number), unit: '' }
}

/** The figure of it (mode 1), or the unit. */
export const unitsSplit = (value: Value, unit: string, decimals = 1, mode = 1) =>
  scaled(value, unit, decimals)[mode === 1 ? 'value' : 'unit']

export const units = (value: Value, unit: string, decimals = 1) =>
  isMissing(value) ? '-' : unitsSplit(value, unit, decimals) + unitsSplit(value, unit, decimals, 2)

const steps = ['W', 'kW', 'MW', 'GW']
/** How far each unit may grow: a value in MW becomes GW once, and stays MW from a million on. */
const growth: Record<string, number> = { w: 2, kw: 2, mw: 1 }

export function powerAutoUnit(
  value: Value,
  unit: string,
  absolute = false,
  decimals = 2,
  mode: '' | 'unit' | 'data' = '',
) {
  const number = absolute ? Math.abs(Number(value)) : Number(value)
  const start = steps.findIndex((step) => step.toLowerCase() === unit.toLowerCase())
  const most = growth[unit.toLowerCase()]
  if (isMissing(value) || Number.isNaN(number) || most === undefined) return ''
  const size = Math.abs(number)
  let up = size >= 1e6 ? 2 : size >= 1000 ? 1 : 0
  if (up > most) up = 0
  const [figure, name] = [(number / 1000 ** up).toFixed(decimals), steps[start + up]!]
  return mode === 'unit' ? name : mode === 'data' ? figure : figure + name
}
