/*
 * Checks the transitions that `turns` gives and the list it edits in place.
 */
import { expect, test } from 'vitest'
import { turns } from './turns.ts'

test('a page that was seen comes back from the left, and forgets the one after it', () => {
  const seen: string[] = []
  const turn = turns(seen)
  expect(['A', 'B', 'C', 'D', 'B'].map(turn)).toEqual([
    undefined,
    'slide-left',
    'slide-left',
    'slide-left',
    'slide-right',
  ])
  // Returning to B removed only C.
  expect(seen).toEqual(['A', 'B', 'D'])
})
