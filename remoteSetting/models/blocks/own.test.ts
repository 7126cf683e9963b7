/*
 * Runs withOwn on a common page of five sections and joins the resulting labels into one string,
 * where an exclamation mark tells a line's own section from a common one.
 */
import { expect, test } from 'vitest'
import { divider, section } from '../../../device/rows.ts'
import { withOwn, without, type Own } from './own.ts'

/**
 * Each section needs a row, since withOwn drops those without any.
 */
const named = (names: string) => names.split(' ').map((name) => section(name, [divider('common')]))
const own = (label: string) => section(label, [divider('own')])

// In the fifth case x lands behind a, then naming z moves the place to the end, so y follows even
// Reset.
test.each<[Own, string]>([
  [[], 'a b c Reset z'],
  [[own('b')], 'a b! c Reset z'],
  [[own('x'), own('y')], 'a b c x! y! Reset z'],
  [[own('a'), own('x'), own('c'), own('y')], 'a! x! b c! y! Reset z'],
  [['a', own('x'), 'z', own('y')], 'a x! b c Reset z y!'],
  [['c', own('a'), own('b')], 'c a! b! Reset z'],
  [['a', own('Reset'), own('c')], 'a Reset! c! b z'],
  [[...without('a', 'Reset'), own('x')], 'b c x! z'],
])('a line with sections %j of its own', (sections, expected) => {
  const page = withOwn(named('a b c Reset z'), sections)
  expect(
    page.map(({ label, rows: [row] }) => label + ((row as { label: string }).label === 'own' ? '!' : '')).join(' '),
  ).toBe(expected)
})
