/** Voltage and frequency protection as people know it, with its trip times, and what it last did. */
const protection = {
  ...{ 200: 1955, 201: 2530, 202: 4750, 203: 5150, 206: 2530, 207: 920, 208: 2645, 209: 4750, 210: 5150 },
  ...{ 269: 1500, 270: 200, 271: 100, 272: 100, 273: 200, 274: 200, 275: 100, 276: 100 },
  ...{ 337: 5161, 338: 2309, 339: 2 },
}

/** Running at full power under CEI 0-21, with a power factor that follows the power. */
export default { 61: 24, 130: 1, 17: 100, 24: 95 * 256 + 3, 25: 95 * 256 + 100, 26: 90 * 256 + 50, ...protection }
