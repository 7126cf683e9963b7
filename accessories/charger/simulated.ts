/** A charger that takes the sun for a car whose owner unlocks it, by type. */
export default {
  1: { 2: 3, 82: 16 },
  2: { 52: 3, 54: 16, 56: 2, 62: 10, 63: 6, 130: 1 },
}
