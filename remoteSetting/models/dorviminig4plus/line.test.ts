import { expect, test, vi } from 'vitest'
import { cloudRegisters } from '../../../device/channels.ts'
import { openDevice } from '../../../device/device.ts'
import type { Known } from '../../../device/registers.ts'
import type { ValueRow } from '../../../device/rows.ts'
import { numberingOf, settled } from '../../../device/settled.ts'
import line from './line.ts'
import { order } from './protocol.ts'

/** The steps and the register of a gradient depend on the grid standard, and on the version of the device. */
test.each<[known: Known, standard: number, version: number, held: unknown[], told: string | undefined]>([
  [{}, 0, 0, [], undefined],
  [{ 81: 81 }, 48, 0, [], undefined],
  [{ 81: 81, 61: 61 }, 0, 1, [12.5], '[{"reg":81,"val":1300}]'],
  [{ 81: 81, 61: 61 }, 48, 0, [], undefined],
  [{ 81: 81, 209: 209, 61: 61, 401: 401, '@401': 300 }, 48, 0, [125], '[{"reg":81,"val":130}]'],
  [{ 81: 81, 209: 209, 61: 61, 401: 401, '@401': 300 }, 48, 1, [12.7], '[{"reg":209,"val":130}]'],
])('where %j are named, under standard %i and with version %i', async (known, standard, version, held, told) => {
  const answer = Object.assign(
    Array.from({ length: 310 }, () => 0),
    { 4: standard, 115: 1250, 211: 127, 300: version },
  )
  const post = vi.fn(async (path: string, _body: Record<string, unknown>) =>
    path.endsWith('Init') ? { result: answer } : { success: true },
  )
  const table = (await line.pages.advanced!.rows!()).default
  const numbering = numberingOf(table, known, order, line.assumed)
  const cloud = { post, device: { tokenId: '', sn: '', inverterSn: '' } }
  const device = openDevice(cloudRegisters(cloud, order, numbering))
  await device.read()
  const softStart = settled(table, known, numbering.unplaced).find(({ label }) => label === 'SoftStart')!
  const rows = softStart.rows.filter(
    (row): row is ValueRow => row.kind === 'number' && device.shows(row) && !row.assumed,
  )
  expect(rows.map(({ place }) => place.read(device.image.at))).toEqual(held)
  if (!told) return
  await device.save(rows[0]!, [[rows[0]!, 13]])
  expect(post.mock.lastCall![1].Data).toBe(told)
})
