/*
 * Checks that a late or failed table can't disturb the page opened after it, and that registers
 * moved by the settings are read from their new place. `goTo` makes the calls in the router's
 * order: `setOut`, `begin`, `arrive`.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { settings } from '../../base/settings.ts'
import { section, type Rows } from '../../device/rows.ts'
import { lineOf } from './lines.ts'
import { arrive, begin, connect, setOut, useOpening } from './opening.ts'

beforeEach(() => void vi.stubGlobal('fetch', async () => Response.json({ success: true, result: [] })))
afterEach(() => void vi.unstubAllGlobals())

const table = (name: string) => ({ default: [section(`=${name}`, [])] })
const goTo = (rows: Rows) => {
  setOut()
  begin(lineOf(46)!, rows, false)
  return arrive()
}

test('a page opens with its own table, however late another one comes', async () => {
  // Holds back the first table until the second page has arrived. The first `arrive` then finds
  // another promise in `coming` and leaves the open page alone.
  let come!: (rows: ReturnType<typeof table>) => void
  const first = goTo(() => new Promise((resolve) => (come = resolve)))
  await goTo(async () => table('second'))
  come(table('first'))
  await first
  expect(useOpening().sections).toEqual(table('second').default)
})

test('a table that can not be loaded keeps nobody from going elsewhere', async () => {
  await expect(goTo(() => Promise.reject(new Error('no network')))).rejects.toThrow('no network')
  // Drops the rejected promise, so the next `arrive` has nothing to wait for.
  setOut()
  await arrive()
})

test('the codes of a device stand where the settings say', async () => {
  // Each value is its place counted from one, so 79 shows that code 115 was read from register 79,
  // while 116 stays put.
  vi.stubGlobal('fetch', async () => Response.json({ result: Array.from({ length: 200 }, (_, place) => place + 1) }))
  const { registers } = settings
  settings.registers = { belkohybridg5: { 115: 79 } }
  const device = connect(lineOf(24)!, false)
  await device.read()
  settings.registers = registers
  expect([115, 116].map(device.image.at)).toEqual([79, 116])
})
