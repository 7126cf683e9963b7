/** By time of use, and able to do all. */
export default { 28: 5, 50: 0xffff }
