/*
 * Checks that starting and ending by itself can be switched off while the times in registers 30
 * and 31 still hold 0xffff.
 */
import { expect, test } from 'vitest'
import type { Channel } from '../../device/channels.ts'
import { openDevice } from '../../device/device.ts'
import { setTimes } from './groups.ts'

test('a charger that starts by itself, at a time that was never set, can be told not to', async () => {
  const written: unknown[] = []
  const channel: Partial<Channel> = {
    read: async () => new Map([30, 31, 32, 33].map((reg) => [reg, reg < 32 ? 0xffff : 1])),
    write: async (values) => (written.push(...values), 'done'),
  }
  const device = openDevice(channel as Channel)
  await device.read()
  // Row 0 is the switch. Once it is 0 the condition of the time row fails, so the unset time must
  // neither block the save nor be written.
  for (const group of setTimes) expect(await device.save(group, [[group.rows[0]!, 0]])).toBe('done')
  expect(written).toEqual([
    { reg: 32, val: 0 },
    { reg: 33, val: 0 },
  ])
})
