import type { Outcome } from './channels.ts'
import type { Device } from './device.ts'
import type { ValueRow } from './rows.ts'

/**
 * Saves a value at once. It is kept as a draft until the device has answered. Of further taps meanwhile only the last
 * one is saved, after that.
 */
export function wishing(device: Device) {
  const underWay = new Set<ValueRow>()
  return async function wish(row: ValueRow, value: number): Promise<Outcome | undefined> {
    device.drafts.set(row, value)
    if (underWay.has(row)) return
    underWay.add(row)
    try {
      for (;;) {
        const outcome = await device.save(row, [[row, Number(device.drafts.get(row))]])
        if (outcome !== 'done' || !device.drafts.has(row)) return outcome
      }
    } finally {
      device.drafts.delete(row)
      underWay.delete(row)
    }
  }
}
