import { lineOf } from '../../remoteSetting/shell/lines.ts'
import type { Device } from './list.ts'

/** Four digits that open the settings of every simulated device, by access level. */
export const codes = { basic: 1111, advanced: 2222 }

/** Registers that no row can tell: what the device is able to do, and its codes. */
const able: Record<number, Record<number, number>> = {
  // Switched on, on the grid, with a lithium battery and a transfer switch.
  33: { 72: 161, 91: 161, 171: 0b100, 201: 161 },
  46: { 28: 0, 50: 0xffff, 61: 0 },
}

export function typical({ type }: Device): Record<number, number> {
  const { basic, advanced } = lineOf(type)?.codes ?? {}
  return {
    ...able[type],
    ...(basic !== undefined && { [basic]: codes.basic }),
    ...(advanced !== undefined && { [advanced]: codes.advanced }),
  }
}
