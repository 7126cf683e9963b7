/*
 * Follows register numbers named in the settings through the whole path: `knownOf` reads them,
 * `numberingOf` and `settled` apply them to the table, and an opened device reads and saves with
 * them. A mocked `post` plays the cloud, so the tests see both the values kept in `device.image`
 * and the request sent. Rows and the image keep the table's own numbers, while the writes carry
 * the named ones. What is neither certain nor named stays marked, unread or not offered.
 */
import { expect, test, vi } from 'vitest'
import { cloudRegisters } from './channels.ts'
import type { Order } from './order.ts'
import { openDevice } from './device.ts'
import { settings } from '../base/settings.ts'
import { cloudNames } from './names.ts'
import { knownOf, type Known } from './registers.ts'
import { numberingOf, settled } from './settled.ts'
import {
  assumed,
  choice,
  guessed,
  is,
  mayBe,
  number,
  readable,
  section,
  unsaved,
  type Options,
  type ValueRow,
} from './rows.ts'
import { optionsOf } from './values.ts'

const limit = number('limit', 320, '0 ~ 60000 W')
const power = number('power', 114, '0 ~ 100 %')
const mode = choice('mode', 28, { Self: 0, Feed: guessed(1), Backup: 2 })
/**
 * One row for each degree of certainty: a guessed register, one that is marked for writing only,
 * and a certain one with a guessed option.
 */
const table = [section('', [assumed(limit), readable(power), mode])]

/** A device whose register n holds n, with the table as a deployment sees it that names these registers. */
async function open(known: Known, order: Order = -1) {
  // Position 0 holds 1, and with order -1 register n stands at position n - 1, so each register
  // holds its own number. 1200 entries reach past 1120, the highest register named here.
  const post = vi.fn(async (path: string, _body: Record<string, unknown>) =>
    path.endsWith('Init') ? { result: Array.from({ length: 1200 }, (_, at) => at + 1) } : { success: true },
  )
  const cloud = { post, device: { tokenId: '', sn: '', inverterSn: '' } }
  const numbering = numberingOf(table, known, order)
  const device = openDevice(cloudRegisters(cloud, order, numbering))
  await device.read()
  const [rows] = settled(table, known).map(({ rows }) => rows as ValueRow[])
  // The registers of the latest request, as the JSON text that was sent.
  return { device, rows: rows!, written: () => post.mock.lastCall![1].Data }
}

test.each<[unknown, Known]>([
  [undefined, {}],
  [true, true],
  [{ box: true }, true],
  [{ box: false }, {}],
  [{ box: { 1: 7, 2: '8', 3: null, 4: '', 5: -1, 6: 1.5, 7: 65_536, 8: 'x', 9: 0 } }, { 1: 7, 2: 8, 9: 0 }],
])('settings that say %j name %j', (registers, known) => {
  // `knownOf` reads the shared settings, so the shipped value is kept and put back for the tests
  // that follow.
  const shipped = settings.registers
  settings.registers = registers as typeof shipped
  // Of the named numbers, whole ones from 0 to 65535 remain, also when given as text: '8' becomes
  // 8, while null, '' and 65536 drop out.
  expect(knownOf('box')).toEqual(known)
  settings.registers = shipped
})

test.each<[Known, held: unknown[], marks: unknown[], offered: number[]]>([
  [{}, [undefined, 114, 28], [true, 'write', undefined], [0, 2]],
  [{ 320: 1120, 28: 28 }, [1120, 114, 28], [undefined, 'write', undefined], [0, 1, 2]],
  [{ 28: 1028 }, [undefined, 114, 1028], [true, 'write', undefined], [0, 1, 2]],
  [{ 114: 200 }, [undefined, 114, 28], [true, undefined, undefined], [0, 2]],
  [true, [320, 114, 28], [undefined, undefined, undefined], [0, 1, 2]],
])('where the settings name %j, only that is set up', async (known, held, marks, offered) => {
  const { device, rows } = await open(known)
  // Asked for by the table's numbers: where 320 is named as 1120, `at(320)` gives 1120, the value
  // held there.
  expect([320, 114, 28].map(device.image.at)).toEqual(held)
  expect(rows.map((row) => row.assumed)).toEqual(marks)
  // Naming register 28 also confirms its guessed option, so code 1 is offered, even if the name is
  // 28 itself.
  expect(optionsOf(rows[2] as typeof mode, device.image.at).map(({ code }) => code)).toEqual(offered)
  // What hangs on a register that nobody knows shows, unless a guess alone would show it.
  const shows = [is, mayBe].map((condition) => condition(320, 7)(device.image.at, device.image.at))
  // An unread 320 fails `is` but passes `mayBe`. Once it is read, it holds 320 or 1120, not 7, so
  // both fail.
  expect(shows).toEqual(held[0] === undefined ? [false, true] : [false, false])
})

/**
 * While 0 is a guess, 5 is the only certain code. Whoever chose it would find no way back in the
 * list, so it is shown disabled.
 */
const modes = { Self: guessed(0), ByTime: 5 }
test.each<[options: Options, Known, unknown[]]>([
  [modes, {}, [[5, true]]],
  [
    modes,
    { 28: 28 },
    [
      [0, undefined],
      [5, undefined],
    ],
  ],
  [
    { Self: guessed(0), ByTime: unsaved(5), Smart: unsaved(6) },
    {},
    [
      [5, true],
      [6, true],
    ],
  ],
])('of %j, where the settings name %j, nothing is chosen that nobody could take back', (options, known, offered) => {
  const [row] = settled([choice('mode', 28, options)], known)
  expect(optionsOf(row!, () => undefined).map(({ code, disabled }) => [code, disabled])).toEqual(offered)
})

test('a value goes to the register that the settings name, and is kept under ours', async () => {
  const { device, rows, written } = await open({ 320: 1120, 114: 200 })
  expect(await device.save(rows[0]!, [[rows[0]!, 5000]])).toBe('done')
  // The write goes to 1120, yet the new value is found under 320 without another read.
  expect([written(), device.image.at(320)]).toEqual(['[{"reg":1120,"val":5000}]', 5000])
  await device.save(rows[1]!, [[rows[1]!, 80]])
  expect(written()).toBe('[{"reg":200,"val":80}]')
})

test('where an answer has an order of its own, a name confirms the place in it, or names another one', async () => {
  // Position 5 of the answer belongs to register 320 and position 6 to register 28, so the answer
  // below gives them 70 and 1.
  const order = { 5: 320, 6: 28 }
  const post = async () => ({ result: '[0,0,0,0,0,70,1]' })
  const read = (known: Known) =>
    cloudNames({ post, device: { tokenId: '', sn: '', inverterSn: '' } }, order, {}, { known, assumed: [320] })
      .read()
      .then((words) => words!.get(320))
  // The place of 320 is a guess here, so its 70 counts as unread until the settings name the
  // register or confirm everything.
  expect([await read({}), await read({ 320: 1120 }), await read(true)]).toEqual([undefined, 70, 70])
  // A name with @ gives a position in the answer, not a register. It overrules position 5, so 320
  // is now read from position 6, which holds 1.
  expect(await read({ 320: 1120, '@320': 6 })).toBe(1)
})

test.each<[string, ValueRow, Known, reg: number]>([
  ['only its place there is unknown, the settings name that', power, { '@114': 5 }, 114],
  ['its register is a guess, too, they name both', assumed(limit), { 320: 1120, '@320': 5 }, 1120],
])('what an answer has no place for: where %s', async (_, setting, names, reg) => {
  const table = [section('', [setting])]
  // The table's own number for the setting, under which the image keeps its value whatever
  // register is named.
  const [ours] = Object.keys(setting.place.bits).map(Number)
  // The order below covers only position 2. The 40 at position 5 belongs to no register until an @
  // name says so.
  const post = vi.fn(async (path: string, _body: Record<string, unknown>) =>
    path.endsWith('Init') ? { result: [0, 0, 61, 0, 0, 40] } : { success: true },
  )
  const open = async (known: Known) => {
    const cloud = { post, device: { tokenId: '', sn: '', inverterSn: '' } }
    const numbering = numberingOf(table, known, { 2: 61 })
    const device = openDevice(cloudRegisters(cloud, { 2: 61 }, numbering))
    await device.read()
    return { device, row: settled(table, known, numbering.unplaced)[0]!.rows[0] as ValueRow }
  }
  // Neither of these names a position, so the row stays assumed and unread, even where 1120 is
  // named as the register.
  for (const known of [{}, { 320: 1120 }] as Known[]) {
    const { row, device } = await open(known)
    expect([row.assumed, device.image.at(ours!)]).toEqual([true, undefined])
  }
  const { device, row } = await open(names)
  expect([row.assumed, device.image.at(ours!)]).toEqual([undefined, 40])
  await device.save(row, [[row, 50]])
  expect(post.mock.lastCall![1].Data).toBe(`[{"reg":${reg},"val":50}]`)
})
