import { order as storage } from '../families/older/storage.ts'

/** What only this line answers with: its registers are free ones, 400 and their position. */
const own = [
  ...[32, 33, 34, 41, 42, 43, 44, 174, 175, 176, 177],
  ...[178, 179, 180, 181, 182, 183, 184, 185, 186, 187, 188, 192, 194],
]

export const order = { ...storage, ...Object.fromEntries(own.map((position) => [position, 400 + position])) }
