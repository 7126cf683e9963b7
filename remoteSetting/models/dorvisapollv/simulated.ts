/** Registers that no row can tell: in self use, with a lithium battery measured in percent, under VDE 0126. */
export default { 28: 0, 50: 0b1011, 61: 0, 344: 1 }
