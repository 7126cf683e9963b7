/*
 * Holds fixed sample figures in the shapes that charts and tables take. Daily lists become chart
 * points through `days`, monthly figures stand beside the rows that name them, and the amounts in
 * `parts` become shares for a ring.
 */
import type { ChartRecords } from '../../../components/charts/points.ts'

// What the smart schedule does for a home, made up for those who don't have it yet.

const days = (list: number[]) => list.map((yais, index) => ({ xais: `${index + 1}`, yais }))

/**
 * Both lists need the same length to be compared day by day; `days` numbers them from "1" to "8".
 */
export const eightDays: ChartRecords = {
  before: days([32, 33, 30, 33, 39, 67, 68, 80]),
  current: days([42, 38, 39, 33, 49, 78, 79, 89]),
}

/**
 * The keys in `rows` must match those in `values`. The figures agree with each other: 248 kWh over
 * the 31 days of August is 8 a day, and 300 over the 30 of September is 10.
 */
export const used = {
  rows: [
    { key: 'powerConsumption', name: 'hcSec.pvConsumed', unit: 'kWh' },
    { key: 'dailyConsumption', name: 'Tolmar.dailyAverageElectricityConsumption', unit: 'kWh' },
  ],
  before: { month: 'august', values: { powerConsumption: 248, dailyConsumption: 8 } },
  current: { month: 'september', values: { powerConsumption: 300, dailyConsumption: 10 } },
}

/**
 * Worked out in the same way: 1240 / 31 is 40, and 1500 / 30 is 50. Change a total and its average
 * has to follow.
 */
export const earned = {
  rows: [
    { key: 'income', name: 'hcSec.earningTotal', unit: '€' },
    { key: 'dailyAverage', name: 'Tolmar.dailyAverage', unit: '€' },
  ],
  before: { month: 'august', values: { income: 1240, dailyAverage: 40 } },
  current: { month: 'september', values: { income: 1500, dailyAverage: 50 } },
}

const parts = [
  { keyName: 'lowPrices', name: 'Tolmar.lowPeakElectricityConsumption', selfColor: 'rgb(26, 188, 170)', kWh: 654 },
  {
    keyName: 'negativePrices',
    name: 'Tolmar.negativeElectricityPriceElectricityConsumption',
    selfColor: 'rgb(22, 199, 210)',
    kWh: 132,
  },
  { keyName: 'highPrices', name: 'Tolmar.peakElectricityConsumption', selfColor: 'rgb(254, 189, 38)', kWh: 124 },
]
/**
 * 654 + 132 + 124 = 910, so the first share is 654 / 910, about 0.72. Summing the parts keeps the
 * shares adding up to one when an amount changes.
 */
const all = parts.reduce((sum, { kWh }) => sum + kWh, 0)

/** When the energy was used: shares of the whole. */
export const shares = parts.map((part) => ({ ...part, share: part.kWh / all }))
/**
 * Each key holds a single point, whose value is a fraction and not a percentage.
 */
export const ring: ChartRecords = Object.fromEntries(
  shares.map(({ keyName, share }) => [keyName, [{ xais: '', yais: share }]]),
)
