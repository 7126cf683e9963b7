import type { Outcome } from './channels.ts'
import type { Device } from './device.ts'
import type { ValueRow } from './rows.ts'

/** Saves a value at once. It is kept as a draft until the device has answered. */
export const wishing = (device: Device) =>
  async function wish(row: ValueRow, value: number): Promise<Outcome | undefined> {
    const isFirst = !device.saving.has(row)
    device.drafts.set(row, value)
    try {
      return await device.once(row, () => device.save(row, [[row, value]]), [[row, value]])
    } finally {
      if (isFirst) device.drafts.delete(row)
    }
  }
