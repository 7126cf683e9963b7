const rates = Array.from({ length: 16 }, (_, step) => [21 + step, Math.round((100 * step) / 15)])

/** A box that runs a heat pump of 3 kW by the sun. */
const box = {
  7: 1,
  8: 2,
  9: 2,
  10: 7,
  11: 1,
  12: 3000,
  13: 2000,
  14: 80,
  15: 1,
  16: 500,
  17: 10,
  18: 0,
  19: 5,
  20: 1200,
  68: 0,
  96: 0,
  100: 0,
}
export default { 50: { ...box, ...Object.fromEntries(rates) } }
