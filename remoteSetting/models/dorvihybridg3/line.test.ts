import { expect, test, vi } from 'vitest'
import { cloudRegisters } from '../../../device/channels.ts'
import { cloudNames } from '../../../device/names.ts'
import { openDevice } from '../../../device/device.ts'
import { flatten, type Together, type ValueRow } from '../../../device/rows.ts'
import { shownText } from '../../../device/values.ts'
import basic from './basicPT.ts'
import { names, order } from './protocol.ts'

test('two switches share a register, and the address of the device is told from three words', async () => {
  const list = Object.assign(
    Array.from({ length: 180 }, () => 0),
    { 61: 2, 157: 0x1b00, 158: 0x2c3d, 159: 0x4e5f },
  )
  const post = vi.fn(async (path: string, _body: Record<string, unknown>) =>
    path.endsWith('Init') ? { result: list } : { success: true },
  )
  const device = openDevice(cloudRegisters({ post, device: { tokenId: '', sn: '', inverterSn: '' } }, order))
  await device.read()
  const rows = flatten(basic)

  const switches = rows.find((row): row is Together => row.kind === 'together' && row.label === '')!
  expect(switches.rows.map(({ place }) => place.read(device.image.at))).toEqual([0, 1])
  await device.save(switches, [[switches.rows[0] as ValueRow, 1]])
  expect(post.mock.lastCall![1].Data).toBe('[{"reg":64,"val":3}]')

  const macAddress = rows.find((row) => row.kind === 'show')!
  expect(shownText(macAddress, device.image.at)).toBe('0-1b-3d-2c-5f-4e')
})

test('older devices take their address by name, its parts in turn', async () => {
  const post = vi.fn(async (_path: string, _body: Record<string, unknown>) => ({ success: true }))
  const { write } = cloudNames({ post, device: { tokenId: '', sn: '', inverterSn: '' } }, order, names)
  const registers = [253, 254, 255, 256, 353, 354, 355, 356, 257, 258, 259, 260]
  expect(await write(registers.map((reg, index) => ({ reg, val: index })))).toBe('done')
  const values = Object.fromEntries(registers.map((_, index) => [`Value${index}`, index]))
  expect(post.mock.lastCall![1]).toMatchObject({ optType: 'IPAddress', ...values })
})
