import { isNumber } from '../../components/format.ts'
import { getCurrentparam } from '../shell/address.ts'

/** 1 for °C, 2 for °F: what the user has chosen in the app. */
const tempType = () => Number.parseInt(getCurrentparam('tempType')) || 1

export const getTempUnit = () => (tempType() === 2 ? '℉' : '℃')

/** A temperature in the user's unit; `unit` is the one that it comes in. */
export function formatTemp<Value>(value: Value | number = 0, unit = 1): Value | number | string {
  if (unit === tempType() || !isNumber(value)) return value
  return (unit === 1 ? (Number(value) * 9) / 5 + 32 : ((Number(value) - 32) * 5) / 9).toFixed(1)
}
