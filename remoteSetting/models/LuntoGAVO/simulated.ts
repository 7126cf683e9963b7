/** By time of use, charging, and able to do all. */
export default { 28: 5, 52: 161, 171: 0xffff, 252: 161 }
