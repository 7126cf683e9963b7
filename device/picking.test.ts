/*
 * Checks that `barred` cuts the first minutes of midnight only while `onSite` reads 0.
 */
import { expect, test } from 'vitest'
import { onSite } from './facts.ts'
import { pick, question } from './picking.ts'
import { time } from './rows.ts'

test.each([
  ['can not', 'through the cloud', 0, 5],
  ['can', 'on site', 1, 0],
])('midnight %s be chosen %s', (_can, _road, local, first) => {
  const facts = (reg: number) => (reg === onSite ? local : 0)
  pick({ ...time('', 1), barred: 5 }, 125, facts, () => {})
  const [hours, minutes] = question.value!.columns
  // Hours in an array are a wheel of their own. Otherwise `hours` is the first hour, 0, with its
  // minutes as children.
  const offered = Array.isArray(hours) ? minutes : hours!.children
  expect([offered].flat()[0]!.value).toBe(first)
})
