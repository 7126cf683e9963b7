import { codes } from '../../../device/nationStandards.ts'

const protection = [2530, 20, 2645, 5, 1955, 150, 1035, 20, 5150, 50, 5200, 10, 4750, 50, 4700, 10]
const curves = { 47: 100, 48: 100, 49: 95, 50: 90, 51: 200, 52: 500, 53: 750, 54: 1000 }
const byVoltage = { 68: 2530, 69: 2553, 70: 2576, 71: 2645, 72: 1000, 73: 750, 74: 500, 75: 0 }
const limits = {
  3: 100,
  4: 60,
  5: 60,
  8: 60,
  9: 60,
  19: 25_300,
  20: 19_550,
  21: 2530,
  22: 1955,
  33: 5010,
  34: 4950,
  35: 5010,
  36: 4950,
  44: 2415,
  45: 2300,
  57: 5020,
  58: 5200,
  59: 5,
  ...curves,
  ...byVoltage,
  ...Object.fromEntries(protection.map((word, index) => [78 + index, word])),
}

/** Eight stages that tripped in time, each with its threshold, its trip value, their times and the verdict. */
const stages = [0, 1, 2, 3, 4, 6, 5, 7]
const selfTest = Object.fromEntries(
  stages.flatMap((pair, stage) => {
    const [limit = 0, time = 0] = protection.slice(2 * pair)
    return [limit, 2301 + (stage > 3 ? 2700 : 0), limit + 3, 10 * time, 10 * time - 18 + stage, 1].map((word, row) => [
      160 + 6 * stage + row,
      word,
    ])
  }),
)

/** What no row can tell of the simulated devices, by category and type. */
export default {
  // An older one, under a standard with few rows.
  '2_27': { 1: codes.EN50549_10, ...limits },
  // In Italy, with a password of its own.
  '2_28': { 1: codes.CEI0_21, 41: 3, 67: 0b100001, 100: 2222, ...limits, ...selfTest },
  // Able to do all, with reactive power by power.
  '2_29': { 1: codes.Ireland, 2: 0b1_0000_1100_0000, 41: 3, 67: 0b1_0000_0000_0000, ...limits },
} as Record<string, Record<number, number> | undefined>
