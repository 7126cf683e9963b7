/*
 * Checks on a fake clock which time setClock() gives a world when it is dark, when it is day, and
 * when a time is chosen.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import type { TimeOfDay } from '../types.ts'
import { worldOf } from '../worlds.ts'
import { setClock } from './clock.ts'
import { sides } from './energy.ts'
import { energyOf, placeOf } from './sites.ts'

/**
 * `year` is set further down, which works as this is only called once the tests run.
 */
const june = (hour: number) => new Date(year, 5, 20, hour, 40)
beforeAll(() => void vi.useFakeTimers({ toFake: ['Date'] }))
afterAll(() => void vi.useRealTimers())

const year = new Date().getFullYear() - 1
const world = worldOf('clock')

test.each([3, 23])('a phone that is first opened at %i o’clock shows the sun of that morning', (hour) => {
  vi.setSystemTime(june(hour))
  setClock(world)
  // At 23:00 the clock goes back to the morning, not on to the next day.
  expect(world.now().toDateString()).toBe(june(hour).toDateString())
  expect(world.now().getHours()).toBeLessThan(12)
  expect(sides(energyOf(placeOf(1)).at(world.now()).flows).solar).toBeGreaterThan(500)
})

test('by day the time is as it is, until another is chosen', () => {
  vi.setSystemTime(june(12))
  setClock(world)
  expect(world.now()).toEqual(june(12))
  // Sets the clock, then gives the hour it shows.
  const hourAt = (time: TimeOfDay) => (setClock(world, time), world.now().getHours())
  expect([hourAt('evening'), hourAt('night'), hourAt('asItIs')]).toEqual([19, 23, 12])
})
