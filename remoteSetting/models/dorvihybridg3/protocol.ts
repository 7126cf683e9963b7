import { own as grid, tripTimes } from '../families/older/protocol.ts'
import { order as storage, own } from '../families/older/storage.ts'

export { names } from '../families/older/storage.ts'

/** What older devices answer with. */
export const older = {
  ...storage,
  ...tripTimes,
  95: grid.wakeBattery,
  133: grid.mostReactive,
  134: grid.leastReactive,
  140: grid.drm,
  142: grid.mppt,
  143: grid.gridService,
  150: grid.parallel,
  161: grid.lowFrequency,
  162: grid.highFrequency,
  170: grid.rideThrough,
}

export const order = {
  ...older,
  163: own.firstChargeUntil,
  164: own.secondChargeUntil,
  165: own.gridTiedMinimum,
  166: own.gridTiedSoc,
  175: own.recovery,
  177: own.recoverySoc,
}
