import { Flame, Snowflake, Zap } from '@lucide/vue'
import type { Component } from 'vue'
import type { ChartSeries } from '../../../components/charts/options.ts'
import type { BatteryCard } from './requests.ts'

const counted = ['batteryStatus', 'heatLowerStatus', 'batterySoc', 'surplusEnergy', 'expectUse', 'expectFill'] as const

/** Numbers may come as texts. What isn't a number is left out. */
export function inNumbers(card: BatteryCard): BatteryCard {
  const number = (value: unknown) => (value === null || value === '' ? NaN : Number(value))
  const known = counted.map((key) => [key, number(card[key])] as const).filter(([, value]) => !Number.isNaN(value))
  return Object.fromEntries(known)
}

/** By `batteryStatus`; without a battery, or while it is silent, there is no text. */
export const states = [
  undefined,
  { name: 'config.standby' },
  { name: 'equipment.discharging', until: 'hcSec.euage' },
  { name: 'equipment.charging', until: 'hcSec.efc' },
] as const

type Mark = [icon: Component, color: string]
const off = 'var(--text-faint)'
const heating: Mark = [Flame, 'var(--warn)']
const cold: Mark = [Snowflake, 'var(--load)']

/** By `heatLowerStatus`. */
export const marks: Record<number, Mark[]> = {
  1: [heating, cold],
  2: [heating, [Snowflake, off]],
  3: [[Flame, off], cold],
  4: [
    [Flame, off],
    [Snowflake, off],
  ],
  5: [[Zap, 'var(--battery)']],
  6: [[Zap, 'var(--load)']],
  7: [[Zap, off]],
}

/** The time left, as a number with its unit. From 98 % on, only "almost full", as the last part takes longer. */
function timeLeft(hours: number | null | undefined, soc?: number | null): { value?: string; unit: string } {
  if (soc && soc >= 98) return { unit: 'hcSec.almostFull' }
  if (hours === undefined || Number.isNaN(Number(hours))) return { value: '--', unit: '' }
  const left = Number(hours)
  if (left <= 1) return { value: String(Math.round(left * 60)), unit: 'hcSec.unitMin' }
  if (left <= 24) return { value: left.toFixed(2), unit: 'hcSec.unitHour' }
  return soc ? { unit: 'hcSec.bigThan24' } : { value: (left / 24).toFixed(2), unit: 'hcSec.unitDays' }
}

export const timeLeftOf = ({ batteryStatus, batterySoc, expectFill, expectUse }: BatteryCard) =>
  batteryStatus === 3 ? timeLeft(expectFill, batterySoc) : timeLeft(expectUse)

const battery: ChartSeries[] = [
  { keyName: 'batteryPower', name: 'hcSec.batteryPower', unit: 'W', selfColor: 'var(--battery)', area: true },
  { keyName: 'batterySoc', name: 'hcSec.batterySoc', unit: '%', selfColor: 'var(--charge)', decimals: 1 },
]

/** What the battery did and, where it follows the prices, why. */
export function seriesOf(scheduled: boolean, currency: string): ChartSeries[] {
  if (!scheduled) return battery
  const price = { unit: `${currency}/kWh`, decimals: 3 }
  return [
    { keyName: 'pvPower', name: 'unit.pvPower', unit: 'W', selfColor: 'var(--solar)' },
    { keyName: 'loadPower', name: 'unit.usage', unit: 'W', selfColor: 'var(--load)' },
    { keyName: 'buyPrice', name: 'buEprice.buyPrice', selfColor: 'var(--bad)', ...price },
    { keyName: 'sellPrice', name: 'buEprice.sellPrice', selfColor: 'var(--warn)', ...price },
    ...battery.map((series) => ({ ...series, below: true })),
  ]
}
