/*
 * Calls the condition of the Meter1ID row with a saved and a read value that disagree in each
 * case, so the result tells which of the two a line goes by.
 */
import { expect, test } from 'vitest'
import { flatten, type Section } from '../../../device/rows.ts'
import sapol from '../dorvisapollv/advanced.ts'
import { advancedOf } from '../families/singlePhase/advanced.ts'

const others = advancedOf({ modes: {}, tested: [] })

test.each<[string, Section[], number, number, boolean]>([
  ['goes as soon as transformers are saved', others, 1, 0, false],
  ['comes as soon as a meter is saved', others, 0, 1, true],
  ['waits for the next read on one line', sapol, 0, 1, false],
])('the address of the first meter %s', (_, rows, saved, read, shows) => {
  const address = flatten(rows).find((row) => 'label' in row && row.label === 'Meter1ID')!
  expect(
    address.when!(
      () => saved,
      () => read,
    ),
  ).toBe(shows)
})
