/** Registers that no row can tell: switched on, on the grid, with a lithium battery and a transfer switch. */
export default { 72: 161, 91: 161, 171: 0b100, 201: 161 }
