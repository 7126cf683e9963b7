import { scaled } from '../../../device/places.ts'
import { order as older, own, tripTimes } from '../families/older/protocol.ts'

const tenths = Object.fromEntries([157, 158, 159, 160, 165, 166].map((at) => [at, scaled(10, 400 + at)]))
const whole = Object.fromEntries(
  [148, 149, 150, 151, 152, 153, 161, 162, 163, 164, 167, 168].map((at) => [at, 400 + at]),
)

/** From position 148 on it has settings of its own. Their registers are 400 plus the position. */
export const order = {
  ...older,
  ...tripTimes,
  135: own.exportControl,
  140: own.start,
  142: own.drm,
  147: own.q3Tau,
  154: own.reconnection,
  ...tenths,
  ...whole,
}
