/*
 * Makes up the readings of single cells and finds the highest and lowest among them.
 */
import { drift } from './chance.ts'
import { round } from './periods.ts'

/** The voltages and temperatures of the cells in a battery pack, with small differences. */
export function cellsOf(seed: number, time: number, charge: number, warmth: number, count = 16) {
  // Each cell has seeds of its own, so it drifts by itself. At a charge of 0.5, voltages lie
  // between 3.28 and 3.292.
  return Array.from({ length: count }, (_, n) => ({
    voltage: round(3.18 + 0.2 * charge + 0.012 * drift(seed + n, time / 12), 3),
    temperature: round(warmth + 2 * drift(seed + 100 + n, time / 6), 1),
  }))
}

export const extremes = (cells: ReturnType<typeof cellsOf>) => ({
  maxVoltage: Math.max(...cells.map(({ voltage }) => voltage)),
  minVoltage: Math.min(...cells.map(({ voltage }) => voltage)),
  maxTemperature: Math.max(...cells.map(({ temperature }) => temperature)),
  minTemperature: Math.min(...cells.map(({ temperature }) => temperature)),
})
