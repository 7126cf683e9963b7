/** Grid standards by nation, which stands in the high byte; the low one counts its standards. */
export const codes = {
  TOR: 0x0701,
  CEI0_21: 0x0901,
  EN50549_10: 0x0101,
  Estonia: 0x2701,
  Latvia: 0x2d01,
  Ireland: 0x1b01,
  Romania: 0x1e01,
  Lithuania: 0x2801,
}
const { TOR, CEI0_21, EN50549_10, ...nations } = codes

/** Where a nation has no other one, it bears its name. */
export const nationStandards = { '=TOR': TOR, '=CEI 0-21': CEI0_21, '=EN 50549-10': EN50549_10, ...nations }
