/*
 * Maps the answer of older devices to registers, and registers to the names of settings. The
 * register number is the link: position 12 fills register 17, page rows read 17, and `names` finds
 * ActivePowerLimitValue there, so a changed number must change in each of them. `own` gives
 * registers without positions, which a line has to add to its order. In `order` and `names` the
 * attached entries are spread last and win over an equal key. `names` points at bare registers or
 * bytes even where `order` or `own` scales them, which is why 501, 510, 511 and 524 are written
 * out there.
 */
import type { Positions } from '../../../../device/order.ts'
import type { Names } from '../../../../device/names.ts'
import { high, low, register, scaled, signed, type Place } from '../../../../device/places.ts'
import { names as attachedNames, order as attached } from '../attached/names.ts'

// Documented are the positions in the answer, and the registers 17, 24 to 26, 29 and 71. All other registers are those
// of similar lines, or free numbers.

const tenths = (reg: number) => scaled(10, reg)
/**
 * Takes a place as well as a register number, because the power factors fill single bytes: 0.95 at
 * position 14 becomes 95 in the high byte of register 24. The scale has to agree with the decimals
 * of the row that shows the register. Register 299 has the range 50.00 ~ 52.00 Hz, so 50.20 Hz
 * must stand there as 5020; with tenths it would be 502 and show as 5.02.
 */
const hundredths = (at: number | Place) => scaled(100, at)

/** What stands at the same positions in the answer of every older line. */
export const order: Positions = {
  0: tenths(200),
  1: tenths(201),
  2: hundredths(202),
  3: hundredths(203),
  4: 61,
  6: tenths(206),
  7: tenths(207),
  8: tenths(208),
  9: hundredths(209),
  10: hundredths(210),
  12: 17,
  13: low(24),
  14: hundredths(high(24)),
  15: hundredths(low(25)),
  16: hundredths(high(25)),
  17: hundredths(low(26)),
  18: hundredths(high(26)),
  25: 164,
  26: 163,
  27: 162,
  28: 161,
  29: 160,
  63: 8,
  67: 71,
  96: 296,
  97: 297,
  99: hundredths(299),
  100: 300,
  101: 301,
  102: 302,
  103: 303,
  125: hundredths(325),
  126: tenths(84),
  127: tenths(85),
  128: tenths(86),
  129: 329,
  130: 330,
  131: 82,
  132: signed(332),
  ...attached,
}

/** The trip times, which all but one have. */
export const tripTimes: Positions = { 69: 269, 70: 270, 71: 271, 72: 272, 73: 273, 74: 274, 75: 275, 76: 276 }

/** What each line has at a position of its own. */
export const own = {
  exportControl: 517,
  tripFrequency: hundredths(518),
  tripVoltage: tenths(519),
  lossOfMains: 520,
  start: 11,
  reconnection: 77,
  drm: 119,
  lineImpedanceCheck: 521,
  lineImpedance: 522,
  operation: 130,
  earthDetect: 143,
  q3Tau: tenths(524),
  rideThrough: 121,
  middleVoltage: tenths(501),
  frequencyResponse: 502,
  softStart: 503,
  conditionalConnection: 504,
  tenMinuteVoltage: 505,
  frequencyChange: 506,
  neutralLine: 507,
  mostReactive: signed(508),
  leastReactive: signed(509),
  highFrequency: hundredths(510),
  lowFrequency: hundredths(511),
  mppt: 512,
  gridService: 513,
  parallel: 514,
  wakeBattery: 515,
  firstResponse: tenths(776),
  responseDelay: 710,
}

/** Older devices answer with 1 or 2 for how the panels are connected, but take 0 or 1. */
const panels: Place = {
  ...register(94),
  // Turns the code of the answer into the one that the device takes: 1 becomes 0 and 2 becomes 1.
  // The `&&` lets an unread register stay undefined instead of becoming NaN, and keeps a 0 from
  // turning into -1. The row PvConnection doesn't pass through here; it reads register 94 directly
  // and so lists 1 and 2 as its options.
  read(at) {
    const code = at(94)
    return code && code - 1
  },
  // The inverse of `read`: 0 is stored as 1, and 1 as 2. Register 94 thus keeps the coding of the
  // answer, which the options of PvConnection expect. Changing one direction without the other
  // would shift the code by one each time it is read and written back.
  write: (value, at) => register(94).write(value + 1, at),
}

/** The names of the settings on older devices. Only the first five are documented. */
export const names: Names = {
  Safety: { SafetyValue: 61 },
  Language: { LanguageValue: 71 },
  ActivePowerLimit: { ActivePowerLimitValue: 17 },
  PowerFactor: {
    P1Value: low(24),
    P2Value: high(24),
    P3Value: low(25),
    P4Value: high(25),
    P5Value: low(26),
    P6Value: high(26),
  },
  ResetInverterE2PROM: { ResetInverterE2PROMValue: 29 },

  ExportLimit: { ExportLimitValue: 8 },
  VacMin: { VacMinValue: 200 },
  VacMax: { VacMaxValue: 201 },
  FacMin: { FacMinValue: 202 },
  FacMax: { FacMaxValue: 203 },
  Grid10MinAverage: { Grid10MinAverageValue: 206 },
  VacMinSlowProtect: { VacMinSlowProtectValue: 207 },
  VacMaxSlowProtect: { VacMaxSlowProtectValue: 208 },
  FacMinSlowProtect: { FacMinSlowProtectValue: 209 },
  FacMaxSlowProtect: { FacMaxSlowProtectValue: 210 },
  TimeVacMinFastAdj: { TimeVacMinFastAdjValue: 269 },
  TimeVacMaxFastAdj: { TimeVacMaxFastAdjValue: 270 },
  TimeFacMinFastAdj: { TimeFacMinFastAdjValue: 271 },
  TimeFacMaxFastAdj: { TimeFacMaxFastAdjValue: 272 },
  TimeVacMinSlowAdj: { TimeVacMinSlowAdjValue: 273 },
  TimeVacMaxSlowAdj: { TimeVacMaxSlowAdjValue: 274 },
  TimeFacMinSlowAdj: { TimeFacMinSlowAdjValue: 275 },
  TimeFacMaxSlowAdj: { TimeFacMaxSlowAdjValue: 276 },
  PfLockInPoint: { PfLockInPointValue: 296 },
  PfLockOutPoint: { PfLockOutPointValue: 297 },
  FreqSetPoint: { wFreqSetPointValue: 299 },
  FreqDroopRate: { wFreqDroopRateValue: 300 },
  FreDroopDelayTime: { wFreDroopDelayTimeValue: 301 },
  QuVrateUp: { wQuVrateUpValue: 302 },
  QuVrateLow: { wQuVrateLowValue: 303 },
  SetQurangeV1: { SetQurangeV1Value: 329 },
  SetQurangeV4: { SetQurangeV4Value: 330 },
  Qpower_set: { bQpower_setValue: 332 },
  SetWgra: { SetWgraValue: 325 },
  SetV2: { SetV2Value: 84 },
  SetV3: { SetV3Value: 85 },
  SetV4: { SetV4Value: 86 },
  NewPassword: { NewPasswordValue: 80 },

  PvMode: panels,
  puFunctionEnable: 82,
  exportEnable: own.exportControl,
  TStart: own.start,
  DRMFunction: own.drm,
  lineImpedanceEnable: own.lineImpedanceCheck,
  LineImpedance: own.lineImpedance,
  ResetLineImpedance: 523,
  InverterStartStop: own.operation,
  EarthDetect: own.earthDetect,
  Q3Tau: 524,
  HLVRTFunction: own.rideThrough,
  VacMiddleSlowProtect: 501,
  pfreqEnable: own.frequencyResponse,
  softStartEnable: own.softStart,
  ConditionConn: own.conditionalConnection,
  OV10Enable: own.tenMinuteVoltage,
  FreqROCOF: own.frequencyChange,
  NeutralLine: own.neutralLine,
  ofplStartPoint: 510,
  ufplStartPoint: 511,
  GlobalMPPTFuncEnable: own.mppt,
  GridService: own.gridService,
  ParalleSettingl: own.parallel,
  BatAwaken: own.wakeBattery,
  ...attachedNames,
}
