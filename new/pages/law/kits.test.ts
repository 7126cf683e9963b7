/*
 * Holds `kits` against the dependencies in `package.json`, sorted so that order doesn't matter.
 */
import { expect, test } from 'vitest'
import { dependencies } from '../../../package.json'
import { kits } from './kits.ts'

test('the list names all software of others that the pages bring along', () =>
  expect(kits.map(({ kit }) => kit).sort()).toEqual(Object.keys(dependencies).sort()))
