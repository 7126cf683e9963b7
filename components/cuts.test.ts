/*
 * Steps dates and minutes over their ends; February has 29 days here.
 */
import { expect, test } from 'vitest'
import { next } from './cuts.ts'

test.each([
  ['12/31', '01/01'],
  ['02/28', '02/29'],
  ['09:59', '10:00'],
  ['23:59', '24:00'],
])('after %s comes %s', (text, after) => expect(next(text)).toBe(after))
