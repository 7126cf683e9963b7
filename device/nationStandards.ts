/** Grid standards by nation: the high byte is the nation, the low one numbers its standards. */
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

/** The only standard of a nation goes by the nation's name. */
export const nationStandards = { '=TOR': TOR, '=CEI 0-21': CEI0_21, '=EN 50549-10': EN50549_10, ...nations }
