import type { StrategyPeriod } from '../../components/hub/requests.ts'

/** The present period of a day, and the one before it. */
export function latest(periods: readonly StrategyPeriod[], now: string) {
  const next = periods.findIndex(({ time }) => time > now)
  const begun = next < 0 ? periods.length : next
  return periods.slice(Math.max(0, begun - 2), Math.max(1, begun))
}
