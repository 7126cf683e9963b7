/** Registers that no row can tell: by time of use, with a lithium battery. */
export default { 28: 3, 102: 234 }
