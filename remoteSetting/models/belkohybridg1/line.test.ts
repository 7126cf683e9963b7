/*
 * Checks what sets older devices apart: how their slope is read and saved, that the export limit
 * and the slope carry no `assumed` mark, and that the minimum SOC on the grid shows by itself. The
 * first test runs against a made-up cloud, which answers the first reading with a list and fails
 * when something is saved.
 */
import { expect, test, vi } from 'vitest'
import { cloudNames } from '../../../device/names.ts'
import { openDevice } from '../../../device/device.ts'
import { flatten, type ValueRow } from '../../../device/rows.ts'
import advanced from './advanced.ts'
import basic from './basic.ts'
import line from './line.ts'
import { names, order } from './protocol.ts'

test.each([
  [0, -1],
  [10, 1],
  [5, undefined],
  ['', undefined],
])('an older device that answers %j has the slope %s, and a lost answer is no refusal', async (answer, slope) => {
  // Position 166 is the slope in `order`. With 184 entries the list reaches position 183, the last
  // one that protocol.ts fills in.
  const list = Object.assign(
    Array.from({ length: 184 }, (): unknown => 0),
    { 166: answer },
  )
  const post = vi.fn(async (path: string, _body: Record<string, unknown>) => {
    if (path.endsWith('Init')) return { result: JSON.stringify(list) }
    // The value arrives and only the answer is lost: the list now holds 0, which reads as the -1
    // that was asked for. That is why the save may end as done although the request threw.
    list[166] = 0
    throw new TypeError('no network')
  })
  const cloud = { post, device: { tokenId: '', sn: '', inverterSn: '' } }
  const device = openDevice(cloudNames(cloud, order, names))
  await device.read()
  const row = flatten(advanced).find((row) => 'label' in row && row.label === '=K') as ValueRow
  expect(row.place.read(device.image.at)).toBe(slope)
  expect(await device.save(row, [[row, -1]])).toBe('done')
  // The first call was the reading, so the second is the save. It has to carry -1, not the 0 that
  // the device answers with.
  expect(post.mock.calls[1]![1]).toMatchObject({ optType: 'newParaSetting', subOption: 'Qu_K', Value: -1 })
})

test('an older device can be told its export limit and slope where the settings name no register', async () => {
  const rows = flatten((await line.pages.advanced!.rows!()).default)
  const marks = ['ExportLimit', '=K'].map((name) => rows.find((row) => 'label' in row && row.label === name)!.assumed)
  expect(marks).toEqual([undefined, undefined])
})

test('the page of older devices shows the minimum SOC on the grid, which it has no switch for', () => {
  const off = () => 0
  const row = flatten(basic).find((row) => 'label' in row && row.label === '=Grid-Tied Min Soc')!
  // Every register reads as 0 here, so a row that waits for a switch to be on would fail.
  expect(!row.when || row.when(off, off)).toBe(true)
})
