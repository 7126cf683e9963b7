/*
 * Checks a row that is converted to show raw register counts, from its range through reading to
 * saving, against a cloud that is mocked.
 */
import { expect, test, vi } from 'vitest'
import { cloudRegisters } from '../../../../device/channels.ts'
import { openDevice } from '../../../../device/device.ts'
import { scaled } from '../../../../device/places.ts'
import { number, section } from '../../../../device/rows.ts'
import { rangeOf } from '../../../../device/values.ts'
import { asCounted } from './common.ts'

test('a value that is shown as its register counts it is read and written so', async () => {
  const table = [section('', [number('VoltageLimit', 206, '230.0 ~ 300.0 V'), number('DelayTime', 77, '0 ~ 900 s')])]
  const [limit, other] = table.map(asCounted([206]))[0]!.rows
  // A row whose register isn't listed must come back as the same object, not as a copy.
  expect(other).toBe(table[0]!.rows[1])
  if (limit?.kind !== 'number') throw new Error()
  expect(rangeOf(limit, () => 0)).toMatchObject({ text: '2300 ~ 3000', unit: '× 0.1 V', scale: 1 })

  // Paths that end in Init answer a read; any other call counts as a successful write.
  const post = vi.fn(async (path: string, _body: object) =>
    path.endsWith('Init') ? { result: [0, 2530] } : { success: true },
  )
  const cloud = { post, device: { tokenId: '', sn: '', inverterSn: '' } }
  // Position 1 of the answer, 2530, belongs to register 206.
  const device = openDevice(cloudRegisters(cloud, { 1: scaled(10, 206) }))
  await device.read()
  // The count stays 2530 instead of turning into 253.0 V.
  expect(limit.place.read(device.image.at)).toBe(2530)
  await device.save(limit, [[limit, 2500]])
  expect(post.mock.lastCall![1]).toMatchObject({ Data: '[{"reg":206,"val":2500}]' })
})
