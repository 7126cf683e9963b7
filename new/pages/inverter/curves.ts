/*
 * Decides which lines or bars the inverter's chart gets. The period comes first, then the user's
 * choice of curves, and last the usual set for a day, cut down to what the inverter has.
 */
import type { ChartSeries } from '../../../components/charts/options.ts'
import { type CurveItem, curveSeries } from '../../../components/charts/curves.ts'
import type { Values } from '../../../components/displayTable.ts'
import type { Period } from '../../../components/period.ts'

/**
 * `color` is the bare name of a CSS variable: 'solar' becomes `var(--solar)`.
 */
const series = (keyName: string, name: string, unit: string, color: string): ChartSeries => ({
  keyName,
  name,
  unit,
  selfColor: `var(--${color})`,
})

const ofDay = [
  { ...series('pvPower', 'unit.pvPower', 'W', 'solar'), area: true },
  series('loadPower', 'unit.usage', 'W', 'load'),
  series('feedInPower', 'unit.gridPower', 'W', 'grid'),
  series('batPower1', 'unit.batteryPower', 'W', 'battery'),
]

/**
 * Charge and discharge are part of the set but start out with `visible` false.
 */
const ofPeriod = [
  series('pvYield', 'buPage.pv', 'kWh', 'solar'),
  series('acYield', 'hcSec.inverterOutput', 'kWh', 'load'),
  { ...series('chargeYield', 'unit.charge', 'kWh', 'battery'), visible: false },
  { ...series('disChargeYield', 'unit.discharge', 'kWh', 'grid'), visible: false },
]

/** What the chart shows: the user's own choice holds for days, longer periods have bars of their own. */
export function seriesOf({ dimension }: Period, chosen: readonly CurveItem[], { hasBattery, hasPv }: Values) {
  // Stands before the check of `chosen`, so curves picked for a day have no effect on longer
  // periods.
  if (dimension > 1) return ofPeriod
  if (chosen.length) return curveSeries(chosen)
  // With neither battery nor PV, load and grid power remain.
  return ofDay.filter(({ keyName }) => (keyName !== 'batPower1' || hasBattery) && (keyName !== 'pvPower' || hasPv))
}
