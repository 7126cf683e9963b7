/*
 * Checks that a draft from `copyOf` can change without its record, and that `isSame` tells a
 * change from another notation.
 */
import { expect, test } from 'vitest'
import { copyOf, isSame } from './deep.ts'

test('a record is changed when it says something else, photos too', () => {
  const photo = new Blob(['one'])
  const record = { name: 'Roof', soc: '10', note: null, photos: [photo], periods: [{ end: '23:59' }] }
  const draft = copyOf(record)
  expect(draft.photos[0]).toBe(photo)
  // Both sides are compared as text: 10 gives "10", and null gives the empty text.
  expect(isSame({ ...draft, soc: 10, note: '' }, record)).toBe(true)
  // Files are compared by identity, not by content.
  expect(isSame({ ...draft, photos: [new Blob(['two'])] }, record)).toBe(false)
  expect(isSame({ ...draft, photos: [] }, record)).toBe(false)
  draft.periods[0]!.end = '12:00'
  expect(record.periods[0]!.end).toBe('23:59')
  expect(isSame(draft, record)).toBe(false)
})
