import type { Positions } from '../../../device/order.ts'
import { high, joined, low, scaled, signed } from '../../../device/places.ts'

/** Half a word of the answer. The other half gets a free number that no page uses. */
const upper = (position: number, at: number | ReturnType<typeof high> = 400 + position) =>
  joined(256, 2000 + position, at)
const lower = (position: number) => joined(256, 400 + position, 2000 + position)

/** Unknown registers get 400 plus their position. */
export const order: Positions = {
  ...Object.fromEntries([1, 28, 30, 183, 184, 186, 202, 233, 350].map((position) => [position, 400 + position])),
  5: upper(5),
  29: scaled(100, 429),
  188: lower(188),
  200: lower(200),
  204: upper(204),
  234: scaled(10, signed(634)),
  235: scaled(10, signed(635)),
  249: upper(249, high(199)),
  250: upper(250, low(199)),
  353: lower(353),
}
