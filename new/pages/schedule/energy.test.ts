/*
 * Checks the reshaping of chart records and the texts beside the energy flows, with the English
 * catalog loaded only where the wording itself matters.
 */
import { expect, test } from 'vitest'
import english from '../../catalogs/en.json'
import { setWords } from '../../../base/words.ts'
import { below, flowsOf, forecastOf } from './energy.ts'

test('what was taken hangs below the axis, and gaps stay gaps', () => {
  // One point of each kind: a number as text, zero, a gap, and a value that is already negative.
  // Only the first one changes, and it comes back as a number.
  const points = ['3.2', 0, null, -1].map((yais) => ({ xais: '1', yais }))
  const { consumedEnergy, feedInEnergy } = below({ consumedEnergy: points, feedInEnergy: points })
  expect(consumedEnergy!.map(({ yais }) => yais)).toEqual([-3.2, 0, null, -1])
  // `toBe` asks for the very same array: a series that isn't turned over is passed on, not copied.
  expect(feedInEnergy).toBe(points)
})

test('a forecast begins where the measured day ends', () => {
  const day = ['11:45', '12:00', '12:15', '12:30'].map((xais) => ({ xais, yais: 1 }))
  const times = Object.entries(forecastOf({ pvPower: day, solarPre: day, loadPre: day }, '12:00')).map(
    ([key, points]) => [key, points!.map(({ xais }) => xais)],
  )
  // 12:00 itself still counts as measured. `loadPower` is left out of the records on purpose, and
  // gives an empty list instead of a missing key.
  expect(Object.fromEntries(times)).toEqual({
    yield: ['11:45', '12:00'],
    yieldPre: ['12:15', '12:30'],
    used: [],
    usedPre: ['12:15', '12:30'],
  })
})

test('a generator is explained only where there is one', () => {
  setWords(english)
  for (const siteShowFlag of [0, 1])
    for (const pvBatteryMerge of [false, true]) {
      // The consumption side comes last in both layouts, so `at(-1)` finds it whether there are
      // two sides or three.
      const explained = (generatorFlag: number) =>
        flowsOf({ siteShowFlag, pvBatteryMerge, generatorFlag }).at(-1)!.explained.join()
      expect(explained(1)).toContain('From generator')
      expect(explained(0)).not.toContain('From generator')
    }
})
