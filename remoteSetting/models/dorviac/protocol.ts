import { order as older, own, tripTimes } from '../families/older/protocol.ts'
import { order as storage } from '../families/older/storage.ts'

/** The positions that this line shares with the other inverters that have a battery. */
const shared = [31, 35, 36, 98, 104, 141]

export const order = {
  ...older,
  ...tripTimes,
  ...Object.fromEntries(shared.map((position) => [position, storage[position]!])),
  133: own.mostReactive,
  134: own.leastReactive,
  140: own.drm,
  161: own.lowFrequency,
  162: own.highFrequency,
  ...Object.fromEntries([146, 147, 148, 152, 165, 166, 167].map((position) => [position, 600 + position])),
}
