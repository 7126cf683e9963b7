/** Running at full power under CEI 0-21, with a power factor that follows the power. */
export default { 61: 24, 130: 1, 17: 100, 24: 95 * 256 + 3, 25: 95 * 256 + 100, 26: 90 * 256 + 50 }
