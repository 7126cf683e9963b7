/*
 * Builds the advanced sections that two lines share, and two variants of the ride-through rows for
 * the caller to pass in. Much depends on three words: register 52 holds a switch in each bit, 401
 * tells by its bits how new the interface is, and the grid standard selects ranges and extra rows.
 * Conditions on these words decide which register a value is shown from and written to. Rows whose
 * scale or register hangs on such a word also declare it, so that they aren't offered while it is
 * unknown.
 */
import { bits, scaled, signed, view, type Words } from '../../../../device/places.ts'
import {
  choice,
  is,
  mayBe,
  number,
  numbers,
  password,
  section,
  show,
  where,
  type Label,
  type NumberRow,
  type Row,
} from '../../../../device/rows.ts'
import { gridStandard } from '../../blocks/gridStandard.ts'
import { selfTest } from '../../blocks/selfTest.ts'
import { onOff } from '../../blocks/switched.ts'
import { dryContact, earthDetect, operation, parallel, safetyCode } from './common.ts'

/** How new the device's interface is, one bit for each change. */
const version = 401
/**
 * Bit 0 stands for the gradients and bit 2 for the newer ride-through, independently of each
 * other: a version of 1 has gradients but still the older ride-through, a version of 5 has both.
 */
const hasGradients = mayBe(bits(version, 0), 1)
const isNewer = is(bits(version, 2), 1)
const isOlder = is(bits(version, 2), 0)

/** One word switches all that supports the grid. */
const supports = (label: Label, bit: number) => choice(label, bits(52, bit), onOff)
/**
 * Must get the same bit number as the switch whose rows it guards, or they would follow another
 * function's switch.
 */
const isOn = (bit: number) => is(bits(52, bit), 1)

/** A value that can't be read right without these registers: where they aren't known, it isn't set up either. */
const restingOn = (registers: number[], row: NumberRow): NumberRow => {
  // A mask of 0 names a register without claiming any of its bits. The row's own masks are spread
  // last, so they win if a register is in both. The row that was passed in stays as it is, since
  // the result is a copy.
  const bits = { ...Object.fromEntries(registers.map((reg) => [reg, 0])), ...row.place.bits }
  return { ...row, place: { ...row.place, bits } }
}

/** Under one grid standard some values have other steps, and newer devices have them in registers of their own. */
const isFine = is(safetyCode, 48)
/**
 * Gives three rows of which the standard and the version pick one. Under standard 48 the fine
 * range applies, in the new register if version bit 0 is set and in the old one if it is 0. Under
 * any other standard the old register has the usual range. The last row rests on the standard
 * alone, because the version makes no difference to it.
 */
export const byStandard = (label: Label, reg: number, newReg: number, fine: string, usual: string) => [
  ...where(isFine, [
    restingOn([safetyCode, version], number(label, newReg, fine, hasGradients)),
    restingOn([safetyCode, version], number(label, reg, fine, is(bits(version, 0), 0))),
  ]),
  restingOn(
    [safetyCode],
    number(label, reg, usual, (at) => !isFine(at)),
  ),
]
/**
 * The decimals matter as much as the limits: a register that holds 500 means 50.0 % in the first
 * range but 5.00 % in the second. Reading it under the wrong standard would be off by ten.
 */
const gradient = (label: Label, reg: number, newReg: number) =>
  byStandard(label, reg, newReg, '1.0 ~ 6000.0 %', '1.00 ~ 600.00 %')

const hasCurve = mayBe(safetyCode, 55)
/** How it rides through is fixed under one grid standard, and only shown. */
const lines = {
  'LVRT 1-V': '15%',
  'LVRT 2-V': '15%',
  'LVRT 3-V': '85%',
  'LVRT 1-T': '0.00S',
  'LVRT 2-T': '0.20S',
  'LVRT 3-T': '1.50S',
  'LVRT ResumeTime': '1.00s',
  'HVRT 1-V': '120%',
  'HVRT 2-V': '115%',
  'HVRT 3-V': '110%',
  'HVRT 1-T': '0.000S',
  'HVRT 2-T': '0.25S',
  'HVRT 3-T': '15.00S',
  'HVRT ResumeTime': '3.00S',
}
/**
 * The text doesn't come from the device. Each row reads word 52 and offers one option with that
 * very value, so the option matches whatever the word holds: at 4096 the first row has 15% for
 * 4096.
 */
const fixed = Object.entries(lines).map(([name, value]) =>
  show(
    `=${name}`,
    view(52, (at) => at(52)),
    (at) => ({ [`=${value}`]: at(52) ?? 0 }),
  ),
)

/**
 * Bit 9 guards only the two voltages here; the zero current choice shows even when it is off.
 * These rows are also the older branch of the list below.
 */
export const olderRideThrough: Row[] = [
  supports('H/LVRTFunction', 9),
  ...where(isOn(9), [number('UpperVoltage', 90, '230.0 ~ 300.0 V'), number('LowerVoltage', 91, '100.0 ~ 230.0 V')]),
  choice('FRT_ZeroCurrent', 181, onOff),
]
/**
 * On newer devices the dependence is nested: bit 12 shows the zero current choice, and only when
 * register 181 is 1 do the voltages follow. While the version is unknown, the first row stands in
 * for the switch, so that nobody sets the wrong bit.
 */
export const rideThrough: Row[] = [
  // Which bit switches it depends on the version.
  show('H/LVRTFunction', version, '', (at) => at(version) === undefined),
  ...where(isNewer, [
    supports('H/LVRTFunction', 12),
    ...where(isOn(12), [
      ...where(is(safetyCode, 54), fixed),
      choice('FRT_ZeroCurrent', 181, onOff),
      ...where(is(181, 1), [
        number('UpperVoltage', 90, '230.0 ~ 300.0 V'),
        number('LowerVoltage', 91, '100.0 ~ 230.0 V'),
      ]),
    ]),
  ]),
  ...where(isOlder, olderRideThrough),
]

const tripTime = '0.10 ~ 100.00 s'
/**
 * Only the first two undervoltage stages use this wider range, which standard 55 stretches to 300
 * s. Their rows state the factor of 100 themselves, so 300.00 s is 30000 in the register. An
 * unknown standard gets the shorter range.
 */
const longTripTime = (at: Words) => (at(safetyCode) === 55 ? '0.00 ~ 300.00 s' : tripTime)

/** The sections that both lines have. */
export const family = (rideThrough: Row[], highFrequency: Row[] = []) => [
  gridStandard(safetyCode),
  section('puFunction', [
    supports('puFunction', 5),
    ...where(isOn(5), [
      number('=3Tau', 63, '3 ~ 180 s'),
      ...where(hasCurve, [
        number(['ResponseV', 1], 54, '10.0 ~ 300.0 V'),
        number(['ResponseV', 2], 57, '10.0 ~ 300.0 V'),
        number('PowerStep', signed(217), '-100.00 ~ 0.00 %'),
      ]),
    ]),
  ]),
  section('OFPL_Setting', [supports('OFPL_Setting', 3), ...where(isOn(3), highFrequency)]),
  section('UFPL_Setting', [supports('UFPL_Setting', 4)]),
  section('SoftStart', [
    supports('SoftStart', 0),
    ...where(mayBe(bits(52, 0), 1), gradient('GradientPerMinute', 81, 209)),
  ]),
  section('GridProtection', [
    ...numbers('OverVoltageStage', [18, 16, 14], '230.0 ~ 300.0 V'),
    ...numbers('UnderVoltageStage', [19, 17, 15], '10.0 ~ 230.0 V'),
    ...numbers('OverFrequencyStage', [22, 20], '50.00 ~ 70.00 Hz'),
    ...numbers('UnderFrequencyStage', [23, 21], '40.00 ~ 60.00 Hz'),
    ...numbers('OverVoltageTimeStage', [25, 26, 27], tripTime),
    number(['UnderVoltageTimeStage', 1], scaled(100, 28), longTripTime),
    number(['UnderVoltageTimeStage', 2], scaled(100, 29), longTripTime),
    number(['UnderVoltageTimeStage', 3], 30, tripTime),
    ...numbers('OverFrequencyTimeStage', [31, 32], tripTime),
    ...numbers('UnderFrequencyTimeStage', [33, 34], tripTime),
  ]),
  section('TenMinuteVoltage', [supports('TenMinuteVoltage', 1), number('VoltageLimit', 24, '230.0 ~ 300.0 V')]),
  section('FrequencyChange', [supports('FrequencyChange', 2)]),
  section('H/LVRTFunction', rideThrough),
  section('GridConnection', [
    number('LowFrequency', 106, '45.00 ~ 50.00 Hz'),
    number('HighFrequency', 107, '50.00 ~ 55.00 Hz'),
    number('LowVoltage', 104, '46.0 ~ 300.0 V'),
    number('HighVoltage', 105, '46.0 ~ 300.0 V'),
    ...where(hasGradients, [choice('PowerGradient', 213, onOff), ...gradient('GradientPerMinute', 81, 209)]),
    number('TStart', 11, '0 ~ 1000 s'),
  ]),
  section('GridReconnection', [
    number('LowFrequency', 110, '45.00 ~ 50.00 Hz'),
    number('HighFrequency', 111, '50.00 ~ 55.00 Hz'),
    number('LowVoltage', 108, '46.0 ~ 300.0 V'),
    number('HighVoltage', 109, '46.0 ~ 300.0 V'),
    ...where(hasGradients, [choice('PowerGradient', 214, onOff)]),
    ...gradient('GradientPerMinute', 101, 210),
    number('ReconnectionTime', 12, '0 ~ 1000 s'),
  ]),
  ...operation,
  parallel(
    30_000,
    ...where(is(141, 1), [number('Parallel_Numbers', 176, '0 ~ 5')]),
    ...where(
      is(141, 2),
      ['R', 'S', 'T'].map((phase, index) => number(['Parallel_Numbers', phase], 177 + index, '0 ~ 5')),
    ),
  ),
  earthDetect,
  dryContact({ power: '0 ~ 6000 W', signal: '0 ~ 6000 min', day: '0 ~ 6000 min' }),
  selfTest(),
  section('NewPassword', [password('NewPassword', 405)]),
]
