/*
 * Turns the numbers an inverter answers with into named values in the units shown. liveValues
 * wraps them in a reader, then either takes fixed positions from directLiveLayout or finds the map
 * of the type and lets each Place read and scale its own words. Maps of related inverters are
 * spread into one another, so a change in threePhase reaches the maps built on it, and entries
 * after a spread replace inherited ones. Maps marked as assumed take part only while they are
 * confirmed.
 */
import {
  bits,
  high,
  low,
  numberOf,
  register,
  scaled,
  sharedBits,
  signed,
  wide,
  wideSigned,
  type Place,
  type Words,
} from '../../device/places.ts'
import { knownOf } from '../../device/registers.ts'

// Where each inverter's live words hold its values, in the units shown. Positions count from 0.

type Phase = 'A' | 'B' | 'C'

/**
 * Case matters: Powerdc4 and PowerDc4 are different names, and homeOf adds up both kinds. The
 * template types accept any number, so the compiler won't object to a string that no inverter has.
 */
export type LiveName =
  | 'Yield_Today'
  | 'Yield_Total'
  | 'RunMode'
  | 'feedInPower'
  | 'FeedInEnergy'
  | 'ConsumeEnergy'
  | `${'PowerDc' | 'Vdc' | 'Idc'}${number}`
  | `${'PvVoltage' | 'PvCurrent' | 'Powerdc'}${number}`
  | 'PvNum'
  | `${'BAT_Power' | 'BatteryCapacity' | 'BatteryVoltage' | 'BatteryTemperature'}${'' | 1 | 2}`
  | `Bthroughputs${'' | 2}`
  | 'BATNumber'
  | `${'Grid' | 'EPS'}${Phase}${'Power' | 'Voltage' | 'Current'}`
  | `Freqac${Phase}`
  | 'Grid_L1L2_Voltage'
  | 'ParallelStatus'
  | 'ParallelOnlineStatus'
  | `feedin${'Power' | 'Energy'}Meter2`
  | `solarInverter${'Power' | 'Energy'}`
  | `TotalThirdDevice${'Power' | 'Yield'}`
  | 'InverterConfigStatus'
  | 'ScheduleModeEn'
  | 'AdaptBoxG2CommFlag'
  | 'bToUModeEn'
  | `CurrBranch${number}`
  | 'derateState'
  | 'OutputPower'

type LiveMap = Partial<Record<LiveName, Place>>
export type LiveValues = Partial<Record<LiveName, number>>

/**
 * A raw 123 becomes 12.3. Where the word can fall below zero, it has to be wrapped in signed
 * first.
 */
const tenth = (place: Place | number) => scaled(10, place)
const hundredth = (place: Place | number) => scaled(100, place)
const thousandth = (place: Place | number) => scaled(1000, place)

/** Values of one kind in neighbouring words. */
function row<Name extends LiveName>(names: Name[], first: number, place: (position: number) => Place) {
  // The order of the names is the layout: index n reads position first + n. A gap needs a second
  // call, as with Idc2 at 9 and Idc3 at 11, because 10 holds RunMode.
  return Object.fromEntries(names.map((name, index) => [name, place(first + index)])) as Record<Name, Place>
}

/**
 * Names count from 1, positions from first: 30 branches from 230 end at 259, right before
 * derateState. A larger count would run into the next value without an error.
 */
const numbered = (
  name: 'Vdc' | 'Idc' | 'PowerDc' | 'CurrBranch',
  count: number,
  first: number,
  place: (at: number) => Place,
) =>
  row(
    Array.from({ length: count }, (_, index) => `${name}${index + 1}` as const),
    first,
    place,
  )

/**
 * Adds two legs that have words of their own: 1150 and 1150 in tenths give 115 + 115 = 230.
 */
const sum = (one: Place, other: Place): Place => ({
  bits: sharedBits([one, other]),
  read(at) {
    const [a, b] = [one.read(at), other.read(at)]
    // Half a sum would pass for a real figure, so one missing part makes the whole missing. A part
    // that is 0 still counts.
    return a === undefined || b === undefined ? undefined : a + b
  },
  // The second place is set to 0, as an old value left there would be added when the sum is read
  // back.
  write: (value, at) => [...(one.write(value, at) ?? []), ...(other.write(0, at) ?? [])],
})

/** Short answers leave out the battery words: no battery then. */
const orNone = (place: Place): Place => ({ ...place, read: (at) => place.read(at) ?? 0 })

/**
 * The one map that has feedInPower and BatteryCapacity in tenths: 875 in word 68 means 87.5.
 * Negative feed-in is power drawn from the grid.
 */
const singlePhaseHybridLiveMap: LiveMap = {
  Yield_Today: tenth(18),
  Yield_Total: tenth(wide(14, 15)),
  PowerDc1: signed(9),
  PowerDc2: signed(10),
  BAT_Power: signed(22),
  feedInPower: tenth(wideSigned(29, 30)),
  GridAPower: signed(2),
  FeedInEnergy: tenth(wide(31, 32)),
  ConsumeEnergy: tenth(wide(33, 34)),
  RunMode: register(12),
  EPSAPower: signed(43),
  Vdc1: tenth(5),
  Vdc2: tenth(7),
  Idc1: tenth(6),
  Idc2: tenth(8),
  EPSAVoltage: tenth(41),
  EPSACurrent: tenth(signed(42)),
  BatteryCapacity: tenth(68),
  BatteryVoltage: tenth(20),
  BatteryTemperature: signed(59),
  GridAVoltage: tenth(0),
  GridACurrent: tenth(signed(1)),
  FreqacA: hundredth(3),
}

/**
 * Has no battery names: liveValues fills in 0 for BAT_Power, while BatteryCapacity stays
 * undefined.
 */
const singlePhaseGridTiedLiveMap: LiveMap = {
  Yield_Today: tenth(21),
  Yield_Total: tenth(wide(19, 20)),
  ...row(['PowerDc1', 'PowerDc2', 'PowerDc3', 'PowerDc4'], 13, register),
  feedInPower: wideSigned(72, 73),
  GridAPower: signed(3),
  FeedInEnergy: hundredth(wide(74, 75)),
  ConsumeEnergy: hundredth(wide(76, 77)),
  RunMode: register(10),
  ...row(['Vdc1', 'Vdc2', 'Vdc3', 'Vdc4'], 4, tenth),
  ...row(['Idc1', 'Idc2'], 8, tenth),
  ...row(['Idc3', 'Idc4'], 11, tenth),
  GridAVoltage: tenth(0),
  GridACurrent: tenth(signed(1)),
  FreqacA: hundredth(2),
}

/**
 * Voltage and current of the grid are sums of two legs and need both. RunMode is only the low byte
 * of word 10: 0x0102 means 2, where the full word would give 258.
 */
const extendedHybridLiveMap: LiveMap = {
  Yield_Today: tenth(43),
  Yield_Total: tenth(wide(41, 42)),
  ...row(['PowerDc1', 'PowerDc2', 'PowerDc3'], 19, register),
  BAT_Power: signed(91),
  feedInPower: wideSigned(28, 29),
  GridAPower: signed(6),
  FeedInEnergy: tenth(wide(33, 34)),
  ConsumeEnergy: tenth(wide(35, 36)),
  RunMode: low(10),
  EPSAPower: signed(27),
  ...row(['Vdc1', 'Vdc2', 'Vdc3'], 11, tenth),
  ...row(['Idc1', 'Idc2', 'Idc3'], 15, tenth),
  EPSAVoltage: tenth(24),
  EPSACurrent: tenth(signed(25)),
  BatteryCapacity: register(93),
  BatteryVoltage: hundredth(89),
  BatteryTemperature: signed(92),
  GridAVoltage: sum(tenth(220), tenth(222)),
  GridACurrent: sum(tenth(signed(221)), tenth(signed(223))),
  FreqacA: hundredth(224),
  ParallelStatus: register(80),
  ParallelOnlineStatus: register(82),
  feedinPowerMeter2: wideSigned(214, 215),
  feedinEnergyMeter2: tenth(wide(218, 219)),
  solarInverterPower: signed(280),
  solarInverterEnergy: tenth(wide(281, 282)),
  InverterConfigStatus: register(83),
  TotalThirdDevicePower: wideSigned(283, 284),
  TotalThirdDeviceYield: tenth(wide(285, 286)),
  ScheduleModeEn: register(84),
  Grid_L1L2_Voltage: tenth(213),
}

/**
 * Word 5 holds two values, one in each byte, so it can't be read as a full register. BAT_Power has
 * words of its own and isn't added up from BAT_Power1 and BAT_Power2. FreqacA is in tenths, unlike
 * in the other maps: 500 means 50.
 */
const sixStringHybridLiveMap: LiveMap = {
  Yield_Today: tenth(157),
  Yield_Total: tenth(wide(137, 138)),
  ...row(['PowerDc1', 'PowerDc2', 'PowerDc3', 'PowerDc4', 'PowerDc5', 'PowerDc6'], 52, signed),
  BAT_Power: wideSigned(228, 229),
  feedInPower: wideSigned(98, 99),
  GridAPower: signed(20),
  FeedInEnergy: tenth(wide(129, 130)),
  ConsumeEnergy: tenth(wide(131, 132)),
  RunMode: low(182),
  EPSAPower: signed(37),
  ...row(['Vdc1', 'Vdc2', 'Vdc3', 'Vdc4', 'Vdc5', 'Vdc6'], 40, tenth),
  ...row(['Idc1', 'Idc2', 'Idc3', 'Idc4', 'Idc5', 'Idc6'], 46, (at) => tenth(signed(at))),
  EPSAVoltage: tenth(35),
  EPSACurrent: tenth(signed(36)),
  BATNumber: high(6),
  BatteryCapacity1: low(196),
  BatteryVoltage1: tenth(193),
  BatteryTemperature1: tenth(signed(197)),
  BatteryCapacity2: low(247),
  BatteryVoltage2: tenth(244),
  BatteryTemperature2: tenth(signed(248)),
  BAT_Power1: signed(195),
  BAT_Power2: signed(246),
  GridAVoltage: sum(tenth(92), tenth(93)),
  GridACurrent: sum(tenth(signed(95)), tenth(signed(96))),
  FreqacA: tenth(91),
  ParallelStatus: low(5),
  ParallelOnlineStatus: high(5),
  feedinPowerMeter2: wideSigned(117, 118),
  feedinEnergyMeter2: tenth(wide(133, 134)),
  solarInverterPower: wideSigned(172, 173),
  solarInverterEnergy: tenth(wide(174, 175)),
  TotalThirdDevicePower: wideSigned(176, 177),
  TotalThirdDeviceYield: tenth(wide(178, 179)),
  Grid_L1L2_Voltage: tenth(102),
}

/**
 * Each string has voltage, current and power side by side, 8 to 10 for the first, and strings 4
 * and 5 follow at 70. This doesn't fit row, which needs values of one kind next to each other.
 */
const splitPhaseStorageLiveMap: LiveMap = {
  Yield_Today: thousandth(36),
  Yield_Total: thousandth(wide(34, 35)),
  PowerDc1: register(10),
  PowerDc2: register(13),
  PowerDc3: register(16),
  PowerDc4: register(72),
  PowerDc5: register(75),
  BAT_Power: signed(118),
  BAT_Power2: signed(152),
  feedInPower: signed(29),
  GridAPower: signed(2),
  GridBPower: signed(5),
  FeedInEnergy: thousandth(wide(52, 53)),
  ConsumeEnergy: thousandth(wide(54, 55)),
  RunMode: register(17),
  EPSAPower: signed(21),
  EPSBPower: signed(25),
  Vdc1: tenth(8),
  Vdc2: tenth(11),
  Vdc3: tenth(14),
  Vdc4: tenth(70),
  Vdc5: tenth(73),
  Idc1: hundredth(9),
  Idc2: hundredth(12),
  Idc3: hundredth(15),
  Idc4: hundredth(71),
  Idc5: hundredth(74),
  EPSAVoltage: tenth(19),
  EPSBVoltage: tenth(23),
  EPSACurrent: hundredth(signed(20)),
  EPSBCurrent: hundredth(signed(24)),
  BatteryCapacity: register(196),
  BatteryCapacity1: register(102),
  BatteryCapacity2: register(136),
  BatteryVoltage: tenth(119),
  BatteryVoltage2: tenth(153),
  BatteryTemperature: signed(104),
  BatteryTemperature2: signed(138),
  GridAVoltage: tenth(0),
  GridBVoltage: tenth(3),
  GridACurrent: hundredth(signed(1)),
  GridBCurrent: hundredth(signed(4)),
  FreqacA: hundredth(7),
}

/**
 * The common base, with the phases in the order A, B, C. It leaves out BAT_Power, which the maps
 * built on it find in different places: one word at 41, or two from 156 or 261.
 */
const threePhase: LiveMap = {
  Yield_Today: tenth(70),
  Yield_Total: tenth(wide(71, 72)),
  ...row(['PowerDc1', 'PowerDc2'], 14, register),
  feedInPower: wideSigned(34, 35),
  ...row(['GridAPower', 'GridBPower', 'GridCPower'], 6, signed),
  FeedInEnergy: hundredth(wide(86, 87)),
  ConsumeEnergy: hundredth(wide(88, 89)),
  RunMode: register(19),
  ...row(['EPSAPower', 'EPSBPower', 'EPSCPower'], 29, signed),
  ...row(['Vdc1', 'Vdc2'], 10, tenth),
  ...row(['Idc1', 'Idc2'], 12, tenth),
  ...row(['EPSAVoltage', 'EPSBVoltage', 'EPSCVoltage'], 23, tenth),
  ...row(['EPSACurrent', 'EPSBCurrent', 'EPSCCurrent'], 26, (at) => tenth(signed(at))),
  BatteryCapacity: register(103),
  BatteryTemperature: signed(105),
  BatteryVoltage: tenth(39),
  ...row(['GridAVoltage', 'GridBVoltage', 'GridCVoltage'], 0, tenth),
  ...row(['GridACurrent', 'GridBCurrent', 'GridCCurrent'], 3, (at) => tenth(signed(at))),
  ...row(['FreqacA', 'FreqacB', 'FreqacC'], 16, hundredth),
}

/**
 * Only the powers go through orNone, so they can be added up after a short answer. A missing
 * BatteryVoltage2 stays undefined, as 0 would look like a measured voltage.
 */
const threePhaseHybridLiveMap: LiveMap = {
  ...threePhase,
  Vdc3: tenth(129),
  Idc3: tenth(130),
  PowerDc3: register(131),
  BAT_Power: orNone(signed(41)),
  BAT_Power2: orNone(signed(134)),
  Bthroughputs: wide(119, 120),
  Bthroughputs2: wide(161, 162),
  BatteryCapacity2: register(140),
  BatteryVoltage2: tenth(132),
  BatteryTemperature2: signed(142),
  AdaptBoxG2CommFlag: register(183),
}

/**
 * Battery power grows to two words here and Bthroughputs2 moves from 161 to 162, so these entries
 * must stay behind the spread. Strings 4 to 6 are named Powerdc; PowerDc4 is then just the 0 that
 * liveValues fills in, and homeOf counts no string twice.
 */
const threePhaseSixStringLiveMap: LiveMap = {
  ...threePhaseHybridLiveMap,
  BAT_Power: orNone(wideSigned(156, 157)),
  Bthroughputs2: wide(162, 163),
  PvNum: register(184),
  ...row(['PvVoltage4', 'PvVoltage5', 'PvVoltage6'], 185, tenth),
  ...row(['PvCurrent4', 'PvCurrent5', 'PvCurrent6'], 188, tenth),
  ...row(['Powerdc4', 'Powerdc5', 'Powerdc6'], 191, register),
}

/** Inverters with large yields count them in whole kWh and say so in one bit. */
const countsWhole = bits(193, 1, 1)
/**
 * Chooses between two places anew at each read and write, by a flag in the same answer. It claims
 * the bits of both, since either can be in use.
 */
const yieldOf = (whole: Place, tenths: Place): Place => ({
  bits: sharedBits([whole, tenths]),
  // With 2 in word 193 the flag is set, and 7 in word 194 reads as 7. With 1 it is clear, and 55
  // in word 70 reads as 5.5. An answer too short for the flag counts in tenths.
  read: (at) => (countsWhole.read(at) === 1 ? whole : tenths).read(at),
  write: (value, at) => (countsWhole.read(at) === 1 ? whole : tenths).write(value, at),
})

/**
 * Yield_Today moves to other words with the unit. Yield_Total stays in 71 and 72 and only loses
 * its division: 90 is then 90, otherwise 9.
 */
const threePhaseYieldUnitLiveMap: LiveMap = {
  ...threePhaseHybridLiveMap,
  Yield_Today: yieldOf(wide(194, 195), tenth(70)),
  Yield_Total: yieldOf(wide(71, 72), tenth(wide(71, 72))),
}

/**
 * Built on threePhase, not on the hybrid map, so there is no second battery and a short answer
 * leaves BAT_Power undefined. Word 39 is in hundredths: 5120 means 51.2, where the inherited
 * tenths would give 512.
 */
const threePhaseTouLiveMap: LiveMap = {
  ...threePhase,
  Vdc3: tenth(184),
  Idc3: tenth(185),
  PowerDc3: register(186),
  BatteryVoltage: hundredth(39),
  BAT_Power: signed(41),
  bToUModeEn: low(179),
}

/** Large grid-tied inverters. */
const commercialLiveMap: LiveMap = {
  ...threePhase,
  ...numbered('Vdc', 12, 200, tenth),
  ...numbered('Idc', 12, 212, tenth),
  ...numbered('PowerDc', 6, 224, (at) => scaled(0.1, at)),
  ...numbered('CurrBranch', 30, 230, tenth),
  derateState: register(260),
}

/** The same with a battery. */
const commercialStorageLiveMap: LiveMap = { ...commercialLiveMap, BAT_Power: wideSigned(261, 262) }

/** Modules that report transport type 0 send values as they are shown, one in each place. */
export const directLiveLayout = {
  Idc1: 0,
  Idc2: 1,
  Vdc1: 2,
  Vdc2: 3,
  GridACurrent: 4,
  GridAVoltage: 5,
  OutputPower: 6,
  Yield_Today: 8,
  Yield_Total: 9,
  feedInPower: 10,
  PowerDc1: 11,
  PowerDc2: 12,
  BatteryVoltage: 13,
  BAT_Power: 15,
  BatteryTemperature: 16,
  BatteryCapacity: 21,
  FeedInEnergy: 41,
  ConsumeEnergy: 42,
  GridAPower: 43,
  GridBPower: 44,
  GridCPower: 45,
  GridBCurrent: 46,
  GridCCurrent: 47,
  GridBVoltage: 48,
  GridCVoltage: 49,
  FreqacA: 50,
  FreqacB: 51,
  FreqacC: 52,
  EPSAVoltage: 53,
  EPSACurrent: 54,
  EPSAPower: 55,
  RunMode: 68,
  EPSBVoltage: 87,
  EPSBCurrent: 88,
  EPSBPower: 89,
  EPSCVoltage: 90,
  EPSCCurrent: 91,
  EPSCPower: 92,
} satisfies Partial<Record<LiveName, number>>

interface Layout {
  /**
   * The lookup takes the first usable map that lists a type, so a type belongs in one list only.
   */
  types: number[]
  map: LiveMap
  /** It is a guess: it counts where a deployment has confirmed it. */
  assumed?: true
}

/** The maps, and the inverter types that speak each of them. */
export const liveMaps: Record<string, Layout> = {
  singlePhaseHybridLiveMap: { types: [3, 9, 15, 34, 46, 102, 103], map: singlePhaseHybridLiveMap },
  singlePhaseGridTiedLiveMap: { types: [4, 8, 18, 22, 26, 44], map: singlePhaseGridTiedLiveMap },
  extendedHybridLiveMap: { types: [19, 20, 21, 23, 41], map: extendedHybridLiveMap },
  sixStringHybridLiveMap: { types: [47], map: sixStringHybridLiveMap },
  splitPhaseStorageLiveMap: { types: [10, 11, 12, 13, 17, 38], map: splitPhaseStorageLiveMap },
  threePhaseHybridLiveMap: { types: [5, 6, 7, 14, 16, 24, 25, 32, 35, 39, 40, 43], map: threePhaseHybridLiveMap },
  threePhaseSixStringLiveMap: { types: [31], map: threePhaseSixStringLiveMap },
  threePhaseYieldUnitLiveMap: { types: [36, 37], map: threePhaseYieldUnitLiveMap },
  threePhaseTouLiveMap: { types: [33], map: threePhaseTouLiveMap },
  commercialLiveMap: { types: [100, 101], map: commercialLiveMap, assumed: true },
  commercialStorageLiveMap: { types: [104], map: commercialStorageLiveMap, assumed: true },
}

/**
 * factsOf uses the same limit of 8 to decide the transport type, and the two have to agree.
 */
const isDirect = (type: number, transportType: number) => transportType === 0 && type < 8
/**
 * The one confirmation under commercialLiveMap switches on both assumed maps, the one with a
 * battery too. It is asked at each call and must be exactly true.
 */
const mapOf = (type: number) =>
  Object.values(liveMaps).find(
    ({ types, assumed }) => types.includes(type) && (!assumed || knownOf('commercialLiveMap') === true),
  )?.map

/** Whether the figures of an inverter can be read at all. */
export const knowsWords = (type: number, transportType: number) => isDirect(type, transportType) || !!mapOf(type)

/** Pages read these values for every type. They are 0 for inverters that don't have them. */
const always: LiveName[] = [
  ...(['Yield_Today', 'Yield_Total', 'BAT_Power', 'feedInPower', 'FeedInEnergy', 'ConsumeEnergy', 'RunMode'] as const),
  ...(['GridAPower', 'GridBPower', 'GridCPower', 'EPSAPower', 'EPSBPower', 'EPSCPower'] as const),
  ...Array.from({ length: 12 }, (_, index) => `PowerDc${index + 1}` as const),
]

/** The live values of an inverter, in the units shown; a value that its answer lacks is undefined. */
export function liveValues(type: number, transportType: number, data: (number | string)[]): LiveValues {
  const words: Words = (position) => numberOf(data[position])
  // In single precision, 12.1 comes as 12.1000003814697.
  if (isDirect(type, transportType)) return named(directLiveLayout, (position) => rounded(words(position)))
  const map = mapOf(type)
  // Without a map not even the zeros are given, so the sums in homeOf stay undefined and no 0
  // passes for a reading.
  if (!map) return {}
  const values = named(map, (place) => place.read(words))
  // The order matters: a word that is missing is an undefined entry in values and replaces the 0.
  // Only names the map doesn't have keep their 0.
  return { ...Object.fromEntries(always.map((name) => [name, 0])), ...values }
}

/**
 * 0 and undefined pass through unchanged, as toFixed can't be called on undefined. Anything finer
 * than a thousandth is lost.
 */
const rounded = (value?: number) => value && Number(value.toFixed(3))

/**
 * Makes an entry for each name in the table even when its value is undefined, which liveValues
 * needs to override its zeros.
 */
const named = <T>(table: Partial<Record<LiveName, T>>, read: (from: T) => number | undefined): LiveValues =>
  Object.fromEntries(Object.entries(table).map(([name, from]) => [name, read(from as T)]))
