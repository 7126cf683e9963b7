import { high, low, scaled } from '../../../device/places.ts'

export const language = 58
export const arcThreshold = 125
/** Whether that counts in tens of percent. */
export const arcInPercent = 126

/** The power factor stands where older lines have it, but is kept in other registers. */
export const factorRegisters: [number, number, number] = [8, 9, 91]
const [first, second, third] = factorRegisters
const factors = [high(first), low(second), high(second), low(third), high(third)]

export const order = {
  13: low(first),
  ...Object.fromEntries(factors.map((at, index) => [14 + index, scaled(100, at)])),
  24: 160,
  25: 161,
  26: 162,
  61: language,
  126: arcThreshold,
  190: arcInPercent,
}
