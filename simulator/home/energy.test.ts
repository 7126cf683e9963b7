/*
 * Checks the simulated energy of several sites against itself: powers must balance at each moment,
 * curves must add up to the counters, and counters must never fall.
 */
import { expect, test } from 'vitest'
import { minus, sides } from './energy.ts'
import { energyOf, placeOf, works } from './sites.ts'

const places = [works, placeOf(1), placeOf(2), placeOf(4711)]
/**
 * Days after the site was built, spread over the seasons.
 */
const daysOf = ({ built }: { built: number }) => [3, 90, 190, 290].map((n) => built + n)
const worst = (values: number[]) => values.reduce((most, value) => Math.max(most, Math.abs(value)), 0)

test.each(places)('the powers of $name balance, and its battery keeps within its limits', (place) => {
  const moments = daysOf(place).flatMap((day) => energyOf(place).closely(day, 0, 24, 60))
  const all = moments.map(({ flows }) => sides(flows))
  // Battery power is positive while charging and grid power while selling, so together with the
  // home they use up what the sun gives.
  expect(worst(all.map(({ solar, home, battery, grid }) => solar - home - battery - grid))).toBeLessThan(1e-6)
  expect(worst(all.map(({ inverter, home, grid }) => inverter - home - grid))).toBeLessThan(1e-6)
  // `saved` is set to 0 to leave it out of this check.
  const powers = moments.flatMap(({ flows }) => Object.values({ ...flows, saved: 0 }))
  expect(Math.min(...powers)).toBeGreaterThan(-1e-6)
  // Without a battery both limits are 0, so nothing may be stored.
  const { capacity, reserve } = place.plan.battery ?? { capacity: 0, reserve: 0 }
  const stored = moments.map((moment) => moment.stored)
  expect(Math.min(...stored)).toBeGreaterThanOrEqual(reserve * 0.95)
  expect(Math.max(...stored)).toBeLessThanOrEqual(capacity * 1.001)
})

test.each(places)(
  'the energy of a day at $name is what its curve holds, at five minutes and at ten seconds',
  (place) => {
    const energy = energyOf(place)
    for (const day of daysOf(place)) {
      const counted = sides(minus(energy.countedAt(day + 1), energy.countedAt(day)))
      for (const moments of [energy.day(day), energy.closely(day, 0, 24, 10)]) {
        const powers = moments.map(({ flows }) => sides(flows))
        for (const side of ['solar', 'home', 'charge', 'discharge', 'bought', 'sold'] as const) {
          // Adds each power to the one before it, as `n` counts from the second moment on.
          const sum = powers.slice(1).reduce((sum, power, n) => sum + power[side] + powers[n]![side], 0)
          // Half of each sum is the mean power of a step. At a constant 1000 W, each step adds
          // 2000, which makes 24 kWh.
          expect((sum * 24) / (powers.length - 1) / 2000).toBeCloseTo(counted[side], 3)
        }
      }
    }
  },
)

test('what is counted never falls, neither at midnight nor when the clocks change', () => {
  const energy = energyOf(placeOf(1))
  // 1000 steps of 17 minutes reach from 20 to 31 October, which includes the last Sunday, when
  // clocks change in Europe.
  const start = new Date(new Date().getFullYear() - 1, 9, 20).getTime()
  const totals = Array.from({ length: 1000 }, (_, n) => energy.at(new Date(start + n * 17 * 60_000)).total)
  const steps = totals.slice(1).flatMap((total, n) => Object.values(minus(total, totals[n]!)))
  expect(Math.min(...steps)).toBeGreaterThanOrEqual(0)
})
