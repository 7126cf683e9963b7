import { getCurrentparam } from '../shell/address.ts'
import { temperatureUnits } from './tables.ts'

const isNumber = (value: unknown): value is number | string =>
  value !== null && value !== '' && typeof value !== 'boolean' && Number.isFinite(Number(value))

/**
 * A number with thousands set apart. A text keeps the decimals it has, and what is no number stays as it is. The web
 * view's own formatter takes as long for its first number as a page for its first drawing.
 */
export function formatByUS(value: unknown, decimals?: number): string {
  if (!isNumber(value)) return String(value ?? '--')
  const given = decimals ?? (typeof value === 'string' ? (value.split('.')[1]?.length ?? 0) : undefined)
  const [whole, part] = Number(value)
    .toFixed(given ?? 2)
    .split('.')
  const shown = given === undefined ? part?.replace(/0+$/, '') : part
  return whole!.replace(/\B(?=(\d{3})+$)/g, ',') + (shown ? `.${shown}` : '')
}

/** Units that follow each other in steps of a thousand; those with a dot are message keys. */
const ladders = [
  ['W', 'kW', 'MW', 'GW'],
  ['VA', 'kVA', 'MVA'],
  ['Wh', 'kWh', 'MWh', 'GWh'],
  ['unit.ton', 'unit.kton'],
  ['unit.liters', 'unit.kliters'],
]

/** A value in the unit that suits its size, with two decimals at most. */
export function valueTrans<Value>(value: Value, unit = ''): { value: Value | number; unit: string } {
  if (!isNumber(value)) return { value, unit }
  const units = ladders.find((ladder) => ladder.includes(unit)) ?? [unit]
  let scaled = Number(value)
  let step = units.indexOf(unit)
  for (; Math.abs(scaled) >= 1000 && step < units.length - 1; step++) scaled /= 1000
  return { value: Math.round(scaled * 100) / 100, unit: units[step]! }
}

export function formatPower(watts: number): [string, string] {
  const size = Math.abs(watts)
  const [text, unit] =
    size >= 1e6
      ? [(size / 1e6).toFixed(2), 'MW']
      : size >= 1000
        ? [(size / 1000).toFixed(2), 'KW']
        : [size.toFixed(0), 'W']
  return [`${watts < 0 ? '-' : ''}${text}`, unit]
}

/** 1 for °C, 2 for °F: what the user has chosen in the app. */
const tempType = () => Number.parseInt(getCurrentparam('tempType')) || 1

export const getTempUnit = () => temperatureUnits.find(({ value }) => value === tempType())?.unit ?? '℃'

/** A temperature in the user's unit; `unit` is the one that it comes in. */
export function formatTemp<Value>(value: Value | number = 0, unit = 1): Value | number | string {
  if (unit === tempType() || !isNumber(value)) return value
  return (unit === 1 ? (Number(value) * 9) / 5 + 32 : ((Number(value) - 32) * 5) / 9).toFixed(1)
}

export const getDeviceTimeZone = () => Intl.DateTimeFormat().resolvedOptions().timeZone

/** The time of "YYYY-MM-DD HH:MM:SS". */
export const getTimeOfDateTime = (text: string) => text.split(' ')[1]
