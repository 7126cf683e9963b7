/*
 * Conditions, row helpers and whole sections that the models of micro inverters can share.
 * Conditions such as `underCei` look at the grid standard in register 1, so that choice decides
 * which rows apply and, through `titled`, what some are called. Rows whose registers are guesses
 * pass through `assumed`, which keeps the cloud's definitions off them. Sections are built while
 * the module loads, so the helpers that they call must stand above them.
 */
import { codes, nationStandards } from '../../../device/nationStandards.ts'
import { bits, scaled } from '../../../device/places.ts'
import {
  assumed,
  choice,
  command,
  is,
  number,
  numbers,
  section,
  thenRead,
  where,
  type CommandRow,
  type Condition,
  type Label,
  type Row,
  type Section,
} from '../../../device/rows.ts'
import { series } from './model.ts'

// What micro inverters have in common.

const gridCode = 1
export const mode = 41
/** One bit for each service that supports the grid. */
export const services = 67

const { TOR, CEI0_21, EN50549_10, Estonia, Latvia, Ireland, Romania, Lithuania } = codes

/**
 * A condition is a function of `at`, which reads a register, so it follows the standard that the
 * device holds at that moment instead of one fixed at load.
 */
export const underTor = is(gridCode, TOR)
export const notTor: Condition = (at) => at(gridCode) !== TOR
export const underCei = is(gridCode, CEI0_21)
export const withCurves = is(gridCode, Estonia, Latvia, Romania, EN50549_10)
const observing = is(gridCode, EN50549_10, Estonia, Latvia, Romania, Ireland, Lithuania)
/**
 * The standards of `observing`, and TOR besides. Under TOR the reconnection rows therefore apply
 * without those for observation times and soft start.
 */
const reconnecting = is(gridCode, TOR, EN50549_10, Estonia, Latvia, Romania, Ireland, Lithuania)

/** The Austrian standard has words of its own. */
export const titled =
  (inTor: Label, elsewhere: Label): Label =>
  (at) =>
    underTor(at) ? inTor : elsewhere

/** A row with a section to itself. */
export const alone = (row: Extract<Row, { label: Label }>): Section => section(row.label, [row], row.when)

/**
 * Sends 1 unless told otherwise; the self-test passes its own value.
 */
export const run = (label: Label, register: number, button: Label, value = 1): CommandRow => ({
  ...command(label, register, value),
  button,
})

/**
 * The place of a single bit in the services register. `connection` reads bit 0 this way to decide
 * whether the soft start slope applies.
 */
export const service = (bit: number) => bits(services, bit)
/**
 * The names are message keys, the numbers are what the register holds.
 */
export const switches = { Disable: 0, Enable_minni: 1 }

/**
 * This row sets the register that the conditions above read, so a change here also changes which
 * other rows apply.
 */
export const gridStandard = alone(thenRead(800, choice('safety', gridCode, nationStandards)))

export const systemSwitch = (label: Label, when?: Condition) => alone(choice(label, 97, { ON: 1, Off: 0 }, when))

const everyTest = 10
/**
 * The start button comes first, then the rows that the model adds. The condition covers them all,
 * so none needs `underCei` of its own.
 */
export const selfTest = (more: Row[]) =>
  section(
    'self_Test',
    [{ ...run('selfTestStart', 155, 'Save', everyTest), says: 'SelfTestStarted' }, ...more],
    underCei,
  )

export const activePower = alone(number(titled('1in2_TOR_PowerRadio', 'PowerRadio'), 3, '0 ~ 100 %'))

/**
 * Conditions stand on single rows here and not on the section: `1in2_TOR_T_Start` has none, so the
 * section still has a row under a standard that none of the lists names.
 */
export const connection = section('1in2_TOR_Connection', [
  ...where(reconnecting, [
    number('1in2_TOR_f32StartLo', 34, '45.00 ~ 65.00 Hz'),
    number('1in2_TOR_f32StartUp', 33, '50.00 ~ 65.00 Hz'),
    number('1in2_TOR_StartLo', 20, '46.00 ~ 300.00 V'),
    number('1in2_TOR_StartUp', 19, '46.00 ~ 300.00 V'),
  ]),
  number('1in2_TOR_T_Start', 4, '15 ~ 1000 s'),
  number('DorviBoostMiniG4.ObservationTime', 8, '1 ~ 600 s', observing),
  number('SoftStart_Slope', 6, '1.00 ~ 600.00 %', (at) => service(0).read(at) === 1),
  choice('Soft_Start', 10, switches, observing),
])

/**
 * The last argument puts the condition on the whole section; the two rows with `observing` narrow
 * it further.
 */
export const reconnection = section(
  '1in2_TOR_ReConnection',
  [
    number('1in2_TOR_Freq_Reconnect_Min', 36, '45.00 ~ 50.00 Hz'),
    number('1in2_TOR_Freq_Reconnect_Max', 35, '50.00 ~ 55.00 Hz'),
    number('1in2_TOR_Reconnect_Vol_Min', 22, '10.0 ~ 330.0 V'),
    number('1in2_TOR_Reconnect_Vol_Max', 21, '100.0 ~ 300.0 V'),
    number('ReconnectionTime', 5, '15 ~ 1000 s'),
    number('ReObservationTime', 9, '1 ~ 600 s', observing),
    number('1in2_TOR_Gradient', 7, '1.00 ~ 600.00 %'),
    choice('Re_Soft_Start', 11, switches, observing),
  ],
  reconnecting,
)

/**
 * In Lithuania the device counts the first trip times in tenths of a second, whatever the cloud says of its type. That
 * leaves ranges alone that are functions.
 */
const firstTime = (label: Label, register: number) => [
  number(label, register, '0.00 ~ 600.00 s', (at) => at(gridCode) !== Lithuania),
  number(label, scaled(10, register), () => '0.0 ~ 600.0 s', is(gridCode, Lithuania)),
]

/**
 * Each limit takes four registers in a row: value and time of the first stage, then of the second.
 * `OverVoltage` from 78 has its times in 79 and 81, and the next limit starts at 82. Only the
 * first time goes through `firstTime`, which makes two rows for one register with opposite
 * conditions, so just one of them applies.
 */
const limit = (key: string, first: number, range: string) => [
  number([key, 1], first, range),
  ...firstTime([`${key}Time`, 1], first + 1),
  number([key, 2], first + 2, range),
  number([`${key}Time`, 2], first + 3, '0.00 ~ 600.00 s'),
]

/** All micro inverters trip outside these limits, in two stages. The registers are guesses. */
export const protection = assumed(
  section('GridProtection', [
    ...limit('OverVoltage', 78, '230.0 ~ 300.0 V'),
    ...limit('UnderVoltage', 82, '10.0 ~ 230.0 V'),
    ...limit('OverFrequency', 86, '50.00 ~ 65.00 Hz'),
    ...limit('UnderFrequency', 90, '45.00 ~ 60.00 Hz'),
  ]),
)

/**
 * Follows the order of registers in `limit`: from 78 on, `vacOvp` gives `vacOvp1st`,
 * `vacOvp1stTime`, `vacOvp2nd` and `vacOvp2ndTime`. If one order changes, the other must too, or
 * names and rows part.
 */
const limitNames = (name: string, first: number) => ({
  [first]: `${name}1st`,
  [first + 1]: `${name}1stTime`,
  [first + 2]: `${name}2nd`,
  [first + 3]: `${name}2ndTime`,
})

/** Power against voltage. */
export const powerByVoltage = [
  ...numbers(titled('1in2_TOR_weini_Pu_GridV', 'weini_Pu_GridV'), [68, 69, 70, 71], '10.0 ~ 300.0 V'),
  ...numbers(titled('1in2_TOR_weini_Pu_PowerRatio', 'weini_Pu_PowerRatio'), [72, 73, 74, 75], '0.0 ~ 100.0 %'),
]

/**
 * Labels that begin with `=` are no message keys: `keysOf` drops them, so the catalogs need no
 * words for them.
 */
export const stopsInTor = { '=f1 mode': 1, '=fstop mode': 2 }

/** Less power while the frequency is too high. The registers are guesses. */
export const powerByFrequency = (curves: Parameters<typeof choice>[2]) =>
  assumed(
    section('OFPL_Setting', [
      choice('CurveType', 56, curves),
      number('StartFrequency', 57, '50.00 ~ 55.00 Hz'),
      number('EndFrequency', 58, '50.00 ~ 55.00 Hz'),
      number('Droop', 59, '2 ~ 12 %'),
    ]),
  )

/** Reactive power against voltage. The registers are guesses. */
export const reactiveByVoltage = [
  ...numbers('Voltage_Point', [102, 103, 104, 105], '10.0 ~ 300.0 V'),
  ...numbers('Qratio', [111, 112, 113, 114], '-60.0 ~ 60.0 %'),
].map(assumed)

/**
 * Names by register number. In an object literal a later entry replaces an earlier one with the
 * same number without a word, so the groups must not overlap: `vacOvp` fills 78 to 81, `vacUvp`
 * goes on at 82, and `facUfp` ends at 93.
 */
export const commonNames: Record<number, string> = {
  1: 'safety',
  3: 'powerRadio',
  4: 'tStart',
  5: 'reConnectionTime',
  6: 'softStartSlope',
  7: 'softStartReconSlope',
  8: 'observationTime',
  9: 'reObservationTime',
  10: 'softStartU16FirstEn',
  11: 'softStartUProtectEn',
  19: 'vacStartUp',
  20: 'vacStartLo',
  21: 'vacf32OvpRecover',
  22: 'vacf32UvpRecover',
  33: 'f32StartUp',
  34: 'f32StartLo',
  35: 'f32OfpRecover',
  36: 'f32UfpRecover',
  41: 'modeSelect',
  42: 'pfValue',
  43: 'qPower',
  44: 'entryVolt',
  45: 'exitVolt',
  46: 'qcUrveCospTau3',
  ...series('powerFactor', 47, 4),
  ...series('powerRatio', 51, 4),
  56: 'ofplCurveType',
  57: 'ofplStartFreq',
  58: 'ofplStopFreq',
  59: 'ofplDroop',
  67: 'gridServicesALLEnable',
  ...series('puGridV', 68, 4),
  ...series('puPowerRatio', 72, 4),
  77: 'pu3Tau',
  ...limitNames('vacOvp', 78),
  ...limitNames('vacUvp', 82),
  ...limitNames('facOfp', 86),
  ...limitNames('facUfp', 90),
  97: 'remoteControlSwitch',
  ...series('quGridV', 102, 4),
  ...series('quRatio', 111, 4),
  155: 'selfTestStart',
}
