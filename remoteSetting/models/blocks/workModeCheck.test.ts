/*
 * Tests the check that runs before a work mode is saved, and which rows each edition shows. The
 * first test replaces the shared settings and the global fetch, which afterEach puts back. The
 * second needs no network: it only evaluates the conditions of the rows with a reader that knows
 * nothing but the edition.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { settings } from '../../../base/settings.ts'
import type { Channel, Cloud } from '../../../device/channels.ts'
import { edition } from '../../../device/facts.ts'
import { choice, type Row } from '../../../device/rows.ts'
import { checked, checkedByEdition, checkedOnOwnPage } from './workModeCheck.ts'

const { registers } = settings
afterEach(() => {
  settings.registers = registers
  vi.unstubAllGlobals()
})

const refused = { refused: 'ScheduleConflict' }
test.each([
  ['the schedule allows it', { success: true, result: false }, 'done'],
  ['the schedule stands against it', { success: true, result: true }, refused],
  ['the cloud fails', { success: false }, 'unanswered'],
  ['nothing comes', undefined, 'unanswered'],
])('where %s, a work mode is saved only if it may be', async (_, reply, outcome) => {
  settings.registers = { workModeCheck: true }
  // Without a reply the request rejects, which the check has to turn into 'unanswered' instead of
  // throwing.
  const fetched = vi.fn(async () => (reply ? Response.json(reply) : Promise.reject(new Error('no network'))))
  vi.stubGlobal('fetch', fetched)
  const { check } = checked(choice('mode', 28, { Self: 0 }))
  expect(await check!(0, { cloud: {} as Cloud } as Channel)).toEqual(outcome)
  // Without a confirmation in the settings, the cloud isn't asked.
  settings.registers = {}
  expect(await check!(0, { cloud: {} as Cloud } as Channel)).toBe('done')
  expect(await check!(0, {} as Channel)).toBe('done')
  // Both later calls return before any request, so the count stays at one.
  expect(fetched).toHaveBeenCalledOnce()
})

// Edition 4 lacks the schedule and still has one row, the unchecked one, because the two
// conditions at the hub exclude each other.
test.each([
  [0, 1, 1],
  [4, 1, 1],
  [17, 1, 0],
])('edition %s has %s row for the work mode at the hub, and %s on its own page', (number, hub, page) => {
  const at = (register: number) => (register === edition ? number : undefined)
  const shown = (rows: Row[]) => rows.filter(({ when }) => when!(at, at)).length
  const row = choice('mode', 28, { Self: 0 })
  expect([checkedByEdition(row), checkedOnOwnPage(row)].map(shown)).toEqual([hub, page])
})
