/*
 * Checks when a list has more pages, and how many requests it takes to load a scrolled list again.
 * The loading tests ask a cloud of 2000 rows that counts the requests and caps each reply at
 * `atOnce`.
 */
import { expect, test } from 'vitest'
import { hasMore, loadAgain, loadNext } from './paging.ts'

test.each([
  ['rows are counted', { total: 45 }, 20, 40, true],
  ['rows are counted, and all are there', { total: 40 }, 20, 40, false],
  ['pages are counted', { current: 2, pages: 3 }, 20, 40, true],
  ['the last page is a full one', { current: 2, pages: 2, total: 0 }, 20, 40, false],
  ['nothing is counted', {}, 20, 40, true],
  ['nothing is counted, and the page is short', {}, 7, 27, false],
  ['rows are counted that never come', { total: 45 }, 0, 40, false],
])('%s: more pages follow or not', (_, counts, length, rows, expected) =>
  expect(hasMore({ records: Array(length).fill(0), ...counts }, rows, { pageNo: 2, pageSize: 20 })).toBe(expected),
)

// For 130 rows at 100 a reply, 7 pages are asked for together and 5 whole ones come. Page 6 can't
// be the start of another block of 7, so pages 6 and 7 follow singly: 3 requests.
test.each([
  ['a list that was scrolled far is there again after few questions', 1240, 500, 3, 20],
  ['a cloud that sends less at once is asked more often', 130, 100, 3, 20],
  ['a cloud that sends part of a page is asked for all of it', 130, 50, 6, 20],
  ['a list begins with one page', 0, 500, 1, 20],
  ['some lists have smaller pages', 0, 500, 1, 10],
])('%s', async (_, there, atOnce, questions, size) => {
  let asked = 0
  const ask = async ({ pageNo, pageSize }: { pageNo: number; pageSize: number }) => {
    asked++
    const from = (pageNo - 1) * pageSize
    const count = Math.min(pageSize, atOnce, 2000 - from)
    return { total: 2000, records: Array.from({ length: count }, (_, row) => from + row) }
  }
  const held = await loadAgain(there, ask, size)
  expect(asked).toBe(questions)
  expect(held.rows.length).toBeGreaterThanOrEqual(Math.max(size, there))
  const { rows } = await loadNext(held, ask)
  // A row is its own index, so a gap or a repeated row between the replies would show here.
  expect(rows).toEqual(rows.map((_, row) => row))
})
