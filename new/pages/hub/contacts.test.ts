/*
 * Checks that reading, changing and saving a dry contact drops what belonged to an earlier action
 * and keeps keys that no column knows.
 */
import { expect, test } from 'vitest'
import { asRead, asSaved, changed } from './contacts.ts'

test('a dry contact tells the hub of its present action alone', () => {
  expect(asSaved({ key: 3 })).toEqual({ key: 3, enable: '0' })
  expect(asSaved({ key: 3, setting: 5, enable: '1' })).toEqual({ key: 3, setting: 5, enable: '1', manual_switch: '1' })
  expect(asSaved({ key: 3, setting: 7, enable: '1' })).toMatchObject({ evc_switch: '0' })
  const off = { key: 1, setting: 4, switch: '0', enable: '1', note: 'kept' }
  // `changed` keeps `switch`, which has no column; `asSaved` then sets it to undefined, which
  // `toEqual` ignores.
  expect(asSaved(changed({ ...off, setting: 0 }, 'setting'))).toEqual({ key: 1, setting: 0, enable: '1', note: 'kept' })
  expect(changed({ key: 1, setting: 3, active: 60 }, 'setting')).toEqual({ key: 1, setting: 3 })
  expect(changed({ key: 1, setting: 0, active: '' }, 'active')).toEqual({ key: 1, setting: 0 })
})

test('how reactive power is given is kept, and another way begins anew', () => {
  const point = { key: 1, setting: 2, mode: 1, reactive: 20 }
  expect(asRead(point)).toEqual({ ...point, reactiveMode: 2 })
  expect(asRead({ ...point, reactiveMode: 1 }).reactiveMode).toBe(1)
  // Another way clears `mode`, and `reactive` goes with it because its column needs a mode.
  expect(changed({ ...point, reactiveMode: 1 }, 'reactiveMode')).toEqual({ key: 1, setting: 2, reactiveMode: 1 })
})
