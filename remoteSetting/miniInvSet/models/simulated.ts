import { codes } from './common.ts'

const protection = [2530, 20, 2645, 5, 1955, 150, 1035, 20, 5150, 50, 5200, 10, 4750, 50, 4700, 10]
const limits = Object.fromEntries(protection.map((word, index) => [78 + index, word]))

/** Eight stages that tripped in time, each with its threshold, its trip value, their times and the verdict. */
const voltages = [2530, 2645, 1955, 1035]
const frequencies = [5150, 4750, 5200, 4700]
const selfTest = Object.fromEntries(
  [...voltages, ...frequencies].flatMap((limit, stage) =>
    [limit, 2301 + (stage > 3 ? 2700 : 0), limit + 3, 200, 182 + stage, 1].map((word, row) => [
      160 + 6 * stage + row,
      word,
    ]),
  ),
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
