import { order as older, own, tripTimes } from '../families/older/protocol.ts'

export { names } from '../families/older/protocol.ts'

/** More settings in the prennik edition. Their positions are a guess. */
const prennik = {
  150: 99,
  151: 351,
  152: 352,
  153: 100,
  154: 12,
  155: 355,
  156: 356,
  157: 357,
  158: 175,
  159: 359,
  160: 102,
  161: 165,
  162: 362,
  163: 363,
  164: 139,
  165: 140,
}

export const order = {
  ...older,
  ...tripTimes,
  5: 94,
  135: own.exportControl,
  137: own.tripFrequency,
  138: own.tripVoltage,
  139: own.lossOfMains,
  140: own.start,
  142: own.drm,
  143: own.lineImpedanceCheck,
  144: own.lineImpedance,
  146: own.operation,
  147: own.earthDetect,
  148: own.q3Tau,
  149: own.rideThrough,
  ...prennik,
}
