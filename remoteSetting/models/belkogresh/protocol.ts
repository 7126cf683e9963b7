import { order as older, own } from '../families/older/protocol.ts'

export { names } from '../families/older/protocol.ts'

export const order = {
  ...older,
  135: own.exportControl,
  138: own.lineImpedanceCheck,
  139: own.lineImpedance,
  142: own.middleVoltage,
  143: own.tripFrequency,
  144: own.tripVoltage,
  145: own.lossOfMains,
  146: own.start,
  147: own.frequencyResponse,
  148: own.softStart,
  149: own.conditionalConnection,
  151: own.tenMinuteVoltage,
  152: own.frequencyChange,
  153: own.drm,
  154: own.neutralLine,
  155: own.operation,
  156: own.earthDetect,
  157: own.q3Tau,
  158: own.rideThrough,
  162: 562,
  163: 563,
  164: 564,
  165: 565,
}
