/*
 * Tests how days are laid out in a month's grid, how weeks are counted, and how values are found
 * by day.
 */
import { expect, test } from 'vitest'
import { byNumber, weekOf, weeksOf } from './calendar.ts'

test('a month stands under its weekdays', () => {
  const cellsOf = (year: number, month: number) =>
    weeksOf(year, month)
      .flat()
      .flatMap((day, cell) => (day ? [[cell + 1, day]] : []))
  // Cells count from 1. February 2026 begins on a Sunday, so day and cell agree.
  expect([cellsOf(2026, 2)[0], cellsOf(2026, 2).at(-1)]).toEqual([
    [1, 1],
    [28, 28],
  ])
  // August 2026 begins on a Saturday.
  expect([cellsOf(2026, 8)[0], cellsOf(2026, 8).at(-1)]).toEqual([
    [7, 1],
    [37, 31],
  ])
})

test('weeks are counted from the first of January', () => {
  // At noon on the 8th, 7.5 days have passed, which starts week 2.
  expect([1, 7, 8].map((day) => weekOf(new Date(2026, 0, day, 12)))).toEqual([1, 1, 2])
})

test('a day is found by its number, however it is written', () => {
  const points = [
    { xais: '5', yais: 1 },
    { xais: '2026-06', yais: 2 },
  ]
  expect([...byNumber(points)]).toEqual([
    [5, 1],
    [6, 2],
  ])
})
