/** A charger that takes the sun for a car whose owner unlocks it, by type. */
export default {
  1: { 2: 3, 17: 49, 82: 16, 1019: 150 },
  2: { 52: 3, 54: 16, 56: 2, 62: 10, 63: 6, 72: 49, 130: 1 },
}
