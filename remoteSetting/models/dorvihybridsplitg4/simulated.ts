/** Able to work with a generator. */
export default { 90: 1 << 6 }
