/** By time of use, and able to do all. */
export default { 28: 5, 171: 0xffff, 172: 0xffff }
