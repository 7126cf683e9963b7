/*
 * Computes the sunlight and temperature of a day from a seed. Both use clearness, which makes
 * clear days brighter and gives them a wider swing in temperature.
 */
import { chance, drift } from './chance.ts'

const { PI, sin, cos, max } = Math
const latitude = (50 * PI) / 180
const roof = (35 * PI) / 180 // its pitch, facing south

/** For a day, a function from the hour to the share of a roof's highest power, 0 to 1. */
export function sunlight(seed: number, day: number) {
  // The tilt of the sun in radians, at most 0.409, crossing zero near day 80 of a year.
  const declination = 0.409 * sin((2 * PI * (day - 80)) / 365.25)
  const clear = clearness(seed, day)
  return (hour: number) => {
    const angle = cos(((hour - 12.6) * PI) / 12)
    const height = sin(latitude) * sin(declination) + cos(latitude) * cos(declination) * angle
    // Below the horizon the last line could still give some light, as two negative factors
    // multiply to a positive one.
    if (height <= 0) return 0
    const slant = sin(latitude - roof) * sin(declination) + cos(latitude - roof) * cos(declination) * angle
    const clouds = drift(seed + 1, day * 48 + hour * 2) * 0.7 + drift(seed + 2, day * 288 + hour * 12) * 0.3
    // The second max is needed: clear 0.1 with clouds 1 gives 1 - 0.9 * 1.5 = -0.35.
    const direct = max(0, slant) * max(0, 1 - (1 - clear) * (0.5 + clouds))
    return (1 - Math.exp(-height * 7)) * (0.74 * direct + 0.08 * height)
  }
}

const clearness = (seed: number, day: number) => 1 - 0.9 * chance(seed, day) ** 1.3

/** °C outside */
export function temperature(seed: number, day: number, hour: number) {
  const season = -9.5 * cos((2 * PI * (day - 20)) / 365.25)
  const sun = (1 + 3 * clearness(seed, day)) * cos(((hour - 15) * PI) / 12)
  return 10.5 + season + sun + 6 * (drift(seed + 3, (day + hour / 24) / 3) - 0.5)
}
