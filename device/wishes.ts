import type { Outcome } from './channels.ts'
import type { Device } from './device.ts'
import type { ValueRow } from './rows.ts'

/**
 * Saves what a tap asks for. It stands among the drafts until the device has answered; what is tapped meanwhile goes out
 * after that, and only the last of it.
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
