import { lineOf } from '../../remoteSetting/shell/lines.ts'
import type { Device } from './list.ts'

/** Four digits that open the settings of every simulated device, by access level. */
export const codes = { basic: 1111, advanced: 2222 }

/** Voltage and frequency protection of three phases as people know it, with its trip times. */
const limits = Object.fromEntries(
  [2640, 200, 1840, 200, 5150, 200, 4750, 200].flatMap((word, index) =>
    [0, 1, 2].map((phase) => [320 + 3 * index + phase, word]),
  ),
)

/** Registers that no row can tell: what the device is able to do, and its codes. */
const able: Record<number, Record<number, number>> = {
  // Switched on, on the grid, with a lithium battery and a transfer switch.
  33: { 72: 161, 91: 161, 171: 0b100, 201: 161 },
  // By time of use, with a lithium battery.
  102: { 28: 3, 102: 234 },
  // In self use, with a lithium battery that is measured in percent, under VDE 0126.
  46: { 28: 0, 50: 0b1011, 61: 0, 344: 1, ...limits },
}

export function typical({ type }: Device): Record<number, number> {
  const { basic, advanced } = lineOf(type)?.codes ?? {}
  return {
    ...able[type],
    ...(basic !== undefined && { [basic]: codes.basic }),
    ...(advanced !== undefined && { [advanced]: codes.advanced }),
  }
}
