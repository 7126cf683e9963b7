import { high, low, scaled } from '../../../device/places.ts'

export const language = 58
export const arcThreshold = 125
/** 1 if the threshold is in tens of percent. */
export const arcInPercent = 126

/**
 * The registers of the power factor. Its positions, and that of the grid standard, are those of older lines: a guess.
 */
export const factorRegisters: [number, number, number] = [8, 9, 91]
const [first, second, third] = factorRegisters
const factors = [high(first), low(second), high(second), low(third), high(third)]

export const order = {
  4: 61,
  13: low(first),
  ...Object.fromEntries(factors.map((at, index) => [14 + index, scaled(100, at)])),
  24: 160,
  25: 161,
  26: 162,
  61: language,
  126: arcThreshold,
  190: arcInPercent,
}
