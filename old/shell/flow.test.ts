/*
 * Checks which arrows of the energy-flow pictures light up for given powers. Each row holds the
 * arguments in order, then the indexes of the lit arrows, so the order of the returned flags
 * matters.
 */
import { expect, test } from 'vitest'
import { MyFlowChar, siteEVchar } from './flow.ts'

const lit = (flags: boolean[]) => flags.flatMap((on, index) => (on ? [index] : []))

test.each([
  ['nothing flows', [0, 0, 0, 0, 0, true], []],
  ['importing without a meter', [-200, 500, 0, 0, 300, false], [3, 5, 7]],
  ['sun, a charging battery, export', [800, 2000, 4000, 2000, 1200, true], [0, 2, 3, 5]],
  ['battery and grid carry the load', [-500, 1000, 0, -1000, 1500, true], [1, 5, 7]],
  ['a second inverter exports alone', [900, 0, 0, 500, 100, true, 1500], [2, 3, 5, 10]],
  ['the second meter takes', [0, 0, 0, 0, 0, true, -1], [9]],
] as const)('home: %s', (_, values, arrows) => {
  expect(lit(MyFlowChar(...(values as unknown as Parameters<typeof MyFlowChar>)))).toEqual(arrows)
})

// The seventh value is the charger here, not the second meter as above. In the last row arrow 4
// lights although `feedin` is 0, because without a meter a negative output is enough.
test.each([
  ['nothing flows', [0, 0, 0, 0, 0, true, 0], []],
  ['a hidden charger lights nothing', [100, 500, 0, 0, 300, true, 7000, NaN, false], [3, 5]],
  ['a shown charger', [100, 500, 0, 0, 300, true, 7000, NaN, true], [3, 5, 7, 12]],
  ['without a meter the output alone decides', [0, -500, 0, 0, 300, false, -1, 5, true], [4, 5, 8, 11, 14]],
] as const)('with a charger: %s', (_, values, arrows) => {
  expect(lit(siteEVchar(...(values as unknown as Parameters<typeof siteEVchar>)))).toEqual(arrows)
})
