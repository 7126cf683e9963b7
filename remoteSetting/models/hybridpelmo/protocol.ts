import { order as storage } from '../families/older/storage.ts'

/** Positions that only this line has. Their registers are free numbers: 400 plus the position. */
const own = [
  ...[32, 33, 34, 41, 42, 43, 44, 174, 175, 176, 177],
  ...[178, 179, 180, 181, 182, 183, 184, 185, 186, 187, 188, 192, 194],
]

export const order = { ...storage, ...Object.fromEntries(own.map((position) => [position, 400 + position])) }
