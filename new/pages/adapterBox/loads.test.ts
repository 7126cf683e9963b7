/*
 * Checks how `stateOfG2` words the mode and state of load 2 from the box's registers.
 */
import { expect, test } from 'vitest'
import { setWords } from '../../../base/words.ts'
import english from '../../catalogs/en.json'
import { stateOfG2 } from './loads.ts'

// Register 7 gives the mode. Method 2, as number or text, takes the state from the load's own
// register; otherwise it is the step in 8.
test.each<[held: Record<number, number>, method: unknown, state: object]>([
  [{ 2: 0, 7: 0, 8: 3 }, 0, { mode: 'Manual mode', state: 'Step 3' }],
  [{ 2: 0, 7: 1, 8: 3 }, '2', { mode: 'Smart mode', state: 'OFF' }],
  [{ 2: 1, 7: 1, 8: 3 }, 2, { mode: 'Smart mode', state: 'ON' }],
  [{}, 0, {}],
])('a load of a G2 box whose registers hold %o', (held, method, state) => {
  setWords(english)
  expect(stateOfG2((reg) => held[reg], 2, method)).toEqual(state)
})
