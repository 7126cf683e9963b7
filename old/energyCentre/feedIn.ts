import type { Settings } from './requests.ts'

/** How much the site may feed into the grid, in W. Undefined if there is no limit, or if it isn't known. */
export function limitOf({ values, map }: Settings): number | undefined {
  const limit = values.feedPowerControl ? values.feedPowerActive : undefined
  return limit === undefined ? undefined : limit * (map.feedPowerActive?.unit === 'kW' ? 1000 : 1)
}

type Verdict = 'ecc_limitHeld' | 'ecc_totalHeld' | 'ecc_limitBroken' | 'ecc_noLimit'

/** The message key that says whether the limit is kept. Undefined if the limit or the power isn't known. */
export function verdict(settings: Settings, power: number | undefined): Verdict | undefined {
  if (settings.values.feedPowerControl === 0) return 'ecc_noLimit'
  const limit = limitOf(settings)
  if (limit === undefined || power === undefined) return
  if (power > limit) return 'ecc_limitBroken'
  // Mode 1 limits each phase, but only the total power is known.
  return settings.values.feedPowerMode === 1 ? 'ecc_totalHeld' : 'ecc_limitHeld'
}
