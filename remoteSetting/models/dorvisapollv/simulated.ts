/** Voltage and frequency protection of three phases as people know it, with its trip times. */
const limits = Object.fromEntries(
  [2640, 200, 1840, 200, 5150, 200, 4750, 200].flatMap((word, index) =>
    [0, 1, 2].map((phase) => [320 + 3 * index + phase, word]),
  ),
)

/** Registers that no row can tell: in self use, with a lithium battery measured in percent, under VDE 0126. */
export default { 28: 0, 50: 0b1011, 61: 0, 344: 1, ...limits }
