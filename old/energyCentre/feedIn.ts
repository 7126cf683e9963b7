import type { Settings } from './requests.ts'

/** The most that the site may feed in, in W; nothing while no limit is set, or where it isn't known. */
export function limitOf({ values, map }: Settings): number | undefined {
  const limit = values.feedPowerControl ? values.feedPowerActive : undefined
  return limit === undefined ? undefined : limit * (map.feedPowerActive?.unit === 'kW' ? 1000 : 1)
}

type Verdict = 'ecc_limitHeld' | 'ecc_totalHeld' | 'ecc_limitBroken' | 'ecc_noLimit'

/** What there is to say of it, as a message key; nothing where either side isn't known. */
export function verdict(settings: Settings, power: number | undefined): Verdict | undefined {
  if (settings.values.feedPowerControl === 0) return 'ecc_noLimit'
  const limit = limitOf(settings)
  if (limit === undefined || power === undefined) return
  if (power > limit) return 'ecc_limitBroken'
  // What each phase feeds in isn't told.
  return settings.values.feedPowerMode === 1 ? 'ecc_totalHeld' : 'ecc_limitHeld'
}
