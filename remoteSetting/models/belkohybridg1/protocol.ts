/*
 * Maps the registers of this line in two ways: `names` finds them by the name of a setting,
 * `older` and `order` by the position of a value in the device's answer. Both start from tables of
 * the storage family and then add or replace entries. Constants such as `balance` feed both maps
 * and the pages, so a changed number reaches all of them.
 */
import { scaled, signed, type Place } from '../../../device/places.ts'
import { own as grid, tripTimes } from '../families/older/protocol.ts'
import { names as storage, order as family, own } from '../families/older/storage.ts'

/** Only this line has these. */
export const response = { first: 775, second: 763, third: 764, fourth: 765, slope: 766, delay: 774 }
export const balance = 744
export const hotStandby = 778
export const stopsAtFrequency = 782
/**
 * The register counts hundredths of a hertz, so 5050 stands for 50.50 Hz.
 */
export const stopFrequency = scaled(100, 783)
export const factorDelay = 777

/**
 * Entries below the spread win over the family's where a name is the same. `Qu_K` is a signed
 * place and not a bare number, because it has to take -1.
 */
export const names = {
  ...storage,
  APCMDelayTime: grid.responseDelay,
  PhasePowerBalance: balance,
  QuResponseV2: response.second,
  QuResponseV3: response.third,
  QuResponseV4: response.fourth,
  Qu_K: signed(response.slope),
  ReactiveDelayTime: response.delay,
  QuVoltResponseV1: response.first,
  SetV1: 776,
  PfdelayTimer: factorDelay,
  HotStandby: hotStandby,
  OFPLFStop: stopsAtFrequency,
  OFPLRemovePoint: 783,
  GridTiedMinCapacity: own.gridTiedSoc,
  EpsBatLowAutoRecoverEn: own.recovery,
  EpsBatMinCapacity: own.recoverySoc,
}

/** Older devices take -1 or 1 for the slope, but answer with 0 or 10. */
const slope: Place = {
  ...names.Qu_K,
  // Turns an answer into what the device accepts: 0 is written as -1 and 10 as 1. Other values, -1
  // and 1 among them, pass unchanged.
  write: (value, at) => names.Qu_K.write(value === 0 ? -1 : value === 10 ? 1 : value, at),
}

/** Two positions of the family that this line doesn't have. */
const { 102: _upper, 103: _lower, ...shared } = family

/** What older devices answer with. */
export const older = {
  ...shared,
  ...tripTimes,
  95: grid.wakeBattery,
  110: grid.responseDelay,
  133: grid.mostReactive,
  134: grid.leastReactive,
  140: grid.drm,
  143: grid.gridService,
  144: balance,
  150: grid.parallel,
  160: grid.start,
  161: grid.lowFrequency,
  163: response.second,
  164: response.third,
  165: response.fourth,
  166: slope,
  170: own.gridTiedSoc,
  173: grid.rideThrough,
  174: response.delay,
  175: response.first,
  176: grid.firstResponse,
  177: factorDelay,
  178: hotStandby,
  179: own.recovery,
  181: own.recoverySoc,
  182: stopsAtFrequency,
  183: stopFrequency,
}

/**
 * The spread comes first, so positions 167 to 169 hold these three places whatever `older` has
 * there.
 */
export const order = {
  ...older,
  167: own.firstChargeUntil,
  168: own.secondChargeUntil,
  169: own.gridTiedMinimum,
}
