/*
 * Builds the advanced page as a list of sections whose conditions are worked out later, from the
 * words that were read. advancedOf() makes the common list, puts the constants support and rest
 * into it, lets withOwn() apply what a line has otherwise, and adds a self test at the end if one
 * is asked for. Those two constants are built once and shared by the pages of all callers, so a
 * line's differences belong in its own sections and not in changes to these rows.
 */
import { bits, scaled } from '../../../../device/places.ts'
import {
  choice,
  disabled,
  divider,
  is,
  mayBe,
  number,
  numbers,
  password,
  section,
  where,
  type ChoiceRow,
  type Row,
} from '../../../../device/rows.ts'
import { backupOutput } from '../../blocks/backupOutput.ts'
import { battery } from '../../blocks/battery.ts'
import { batteryHeating } from '../../blocks/batteryHeating.ts'
import { comPort, modbus, ownPort } from '../../blocks/communication.ts'
import { overFrequency, underFrequency } from '../../blocks/frequencyPower.ts'
import { generator } from '../../blocks/generator.ts'
import { gridBias } from '../../blocks/gridBias.ts'
import { gridLimits } from '../../blocks/gridLimits.ts'
import { gridStandard } from '../../blocks/gridStandard.ts'
import { limits } from '../../blocks/limits.ts'
import { meters } from '../../blocks/meters.ts'
import { modesUnder } from '../../blocks/modes.ts'
import { mpptScans } from '../../blocks/mpptScans.ts'
import { withOwn, type Own as OwnSections } from '../../blocks/own.ts'
import { reactivePower, type Reactive } from '../../blocks/reactivePower.ts'
import { free } from '../../blocks/registers.ts'
import { resets } from '../../blocks/resets.ts'
import { selfTest } from '../../blocks/selfTest.ts'
import { onOff, switched } from '../../blocks/switched.ts'

/**
 * Two sections of support compare this register directly. Both conditions hold while it is
 * undefined, so they too hide nothing before the standard is read.
 */
export const safetyCode = 61
/** What the device is able to do, one bit for each. */
export const features = 171
/**
 * Bits count from 0: has(2) holds for the word 4. Battery heating tests bit 0 with mayBe()
 * instead, so that it isn't hidden while register 171 is unread.
 */
export const has = (bit: number) => is(bits(features, bit), 1)

/** Under these grid standards. Where the standard isn't known, nothing is hidden by it. */
export const under = (...standards: number[]) => mayBe(safetyCode, ...standards)

/**
 * modesBy() takes its groups by strings of these codes, '012345' for all six, so a new mode needs
 * its code there too.
 */
export const everyMode = { Off: 0, OverExcited1: 1, UnderExcited1: 2, 'PF(P)': 3, 'Q(u)': 4, 'Q-Set': 5 }
/** By the codes of the modes, the grid standards that leave just these open. */
export const modesBy = (groups: Record<string, number[]>, modes: Record<string, number> = everyMode) =>
  modesUnder(safetyCode, modes, groups, '012345')

/** The grid standards that ask for each part of these. */
const pu = [2, 4, 5, 9, 12, 16, 17, 18, 19, 23, 25, 29, 33, 34, 35, 36, 37, 38, 39, 42, 43]
/**
 * Leaves 17 of the 21 codes. The four taken out are those of australian, which can't be used here:
 * the filter runs at once, and a const that is declared further down would throw.
 */
const firstVolts = pu.filter((code) => ![2, 19, 34, 35].includes(code))
/**
 * None of these is in pu, so for them the section shows only once register 82 holds 1, and without
 * the switch itself. Standard 7 then gets just registers 85 and 86, as the other rows ask for pu,
 * firstVolts or australian.
 */
const lastVolts = [7, 21, 27, 28, 31, 32, 40, 41]
const australian = [2, 19, 34, 35]
const lowVolts = [0, 1, 2, 4, 5, 12, 16, 18, 19, 23, 25, 27, 28, 29, 33, 34, 35, 36, 37, 42, 43]
/**
 * Standards 16 and 18 thus have a row for the lower voltage (122) but none for the upper one
 * (123).
 */
const highVolts = lowVolts.filter((code) => code !== 16 && code !== 18)

/**
 * A 16-bit word ends at 65535, too little for 300000 W, so these registers count in tens: 300000
 * is held as 30000.
 */
const tens = (reg: number) => scaled(0.1, reg)

export const generatorRegisters = {
  by: 182,
  most: 183,
  method: 193,
  startSoc: 194,
  stopSoc: 195,
  run: 196,
  rest: 197,
  from: 198,
  to: 199,
  periods: 37,
  charge: 398,
  chargeTo: 399,
}

/** How the grid is supported, what the device may do with it, and what hangs on it. */
const support = [
  section(
    'puFunction',
    [
      choice('puFunction', 82, onOff, under(...pu)),
      ...where(is(82, 1), [
        ...numbers('ResponseV', [83, 84], '207.0 ~ 276.0 V', under(...firstVolts)),
        number(['ResponseV', 3], 85, '207.0 ~ 276.0 V'),
        number(['ResponseV', 4], 86, '207.0 ~ 276.0 V'),
        number('=3Tau', 87, '3 ~ 180 s', under(...pu)),
        ...where(under(...australian), [
          number(['SetPuPower', 1], 162, '0 ~ 20 %'),
          number(['SetPuPower', 2], 163, '0 ~ 100 %'),
          number(['SetPuPower', 3], 164, '0 ~ 100 %'),
          number(['SetPuPower', 4], 165, '0 ~ 20 %'),
        ]),
      ]),
    ],
    (at) => under(...pu)(at) || (at(82) === 1 && under(...lastVolts)(at)),
  ),
  section(
    'H/LVRTFunction',
    switched('H/LVRTFunction', 121, [
      number('UpperVoltage', 123, '230.0 ~ 276.0 V', under(...highVolts)),
      number('LowerVoltage', 122, '46.0 ~ 230.0 V', under(...lowVolts)),
    ]),
    (at) => at(safetyCode) !== 17,
  ),
  section('PowerLimit', [number('PowerLimit', 101, '0 ~ 110 %')]),
  section(
    'DRMFunction',
    [choice('DRMFunction', 119, onOff)],
    (at) => ![1, 12, 17, 36, 37, 43].includes(at(safetyCode)!),
  ),
  section('ParallelSetting', [
    choice('Master_Slaver_Settings', 120, { Free: 0, '=Master': 1, '=Slave': disabled(2) }),
    choice('Resistance_Switch', 170, onOff),
  ]),
  section('Main_Breaker_Limit', [number('Main_Breaker_Limit', 112, '10 ~ 250 A')]),
  section('Unbalance_Output', [choice('Unbalance_Output', 117, onOff)]),
  batteryHeating({ on: 176, periods: 177 }, mayBe(bits(features, 0), 1)),
  backupOutput({ frequency: 107, minSoc: 108, leave: 189, super: 224 }, [
    choice('BackupVoltage', 226, { '=230V': 0, '=220V': 1 }, under(36)),
  ]),
  section(
    'PowerLimits',
    [
      divider('ExportControl'),
      ...switched('SoftLimit', 148, [number('UserLimit', tens(149), '0 ~ 300000 W')]),
      ...where(under(...australian), [
        ...switched('HardLimit', 150, [number('UserLimit', tens(151), '0 ~ 300000 W')]),
        divider('GeneralControl'),
        ...limits([152, tens(153)], [154, tens(155)], '0 ~ 300000 VA'),
      ]),
    ],
    under(...australian, 12, 16, 17, 18),
  ),
]
/**
 * Register 186 counts the other way round: 0 enables hot standby. With onOff, where 1 is on as for
 * register 82, the two choices would be swapped.
 */
const rest = [
  section('HotStandby', [choice('HotStandby', 186, { Enable: 0, Disable: 1 })]),
  section('ExtendedBattery', [choice('ExtendedBattery', 187, onOff)]),
  gridBias(190),
  section('microGridFunction', [choice('MicroGrid', 225, onOff)]),
  resets(),
  section('NewPassword', [password('NewPassword', 116)]),
]

/** What the device does while the frequency of the grid is too high or too low. */
export const byFrequency = (firstHigh: Row[] = [], firstLow: Row[] = []) => [
  overFrequency(
    free(330).named(),
    [
      number('DischargeStopFrequency', 337, '50.00 ~ 53.00 Hz'),
      number('FrequencyAtLeastPower', 338, '50.00 ~ 53.00 Hz'),
      number('GradientPerMinute', 339, '1 ~ 6000 %'),
    ],
    firstHigh,
  ),
  underFrequency(
    free(340).named(),
    [
      number('ChargeStopFrequency', 160, '48.00 ~ 59.50 Hz', under(...australian)),
      number('FrequencyAtMostPower', 161, '47.00 ~ 59.00 Hz', under(...australian)),
    ],
    firstLow,
  ),
]

/**
 * What a line passes to advancedOf(). Just the modes are required; each of the others, if missing,
 * leaves the common page as it is.
 */
interface Own {
  modes: ChoiceRow['options']
  reactive?: Reactive
  /** Sections that the others lack or have otherwise. */
  own?: OwnSections
  /** The grid standards that ask for a self test. */
  tested?: number[]
}

/** The advanced page of newer three-phase inverters with a battery. */
export function advancedOf({ modes, reactive, own, tested }: Own) {
  // The order here is the order on the page. Fixed registers stand close behind the ranges that
  // free() starts, such as 337 behind 330, 367 behind 360 and 398 behind 390, so a block that
  // takes more registers than before may run into those of another row.
  const common = [
    gridStandard(safetyCode),
    gridLimits(free(300).some(8), free(310).some(8)),
    section('TenMinuteVoltage', [number('VoltageLimit', 320, '230.0 ~ 300.0 V')]),
    section('GridConnection', [
      number('CheckingTime', 322, '0 ~ 900 s'),
      number('GradientPerMinute', 323, '1 ~ 6000 %'),
    ]),
    section('GridReconnection', [
      number('ReconnectionTime', 325, '0 ~ 900 s'),
      number('GradientPerMinute', 326, '1 ~ 6000 %'),
    ]),
    ...byFrequency(),
    reactivePower(free(400), modes, reactive),
    section('ExportControl', [number('ExportLimit', tens(350), '0 ~ 300000 W')]),
    meters(free(360).named(), { more: { inUse: 367, rating: 368 } }),
    section('ExternalInverter', [choice('ExternalInverter', 369, onOff)]),
    mpptScans(370, 371, 372, 373, 374, 375),
    ownPort(free(380).named()),
    modbus(free(387).named()),
    comPort(389),
    battery(free(390)),
    ...support,
    generator(generatorRegisters),
    ...rest,
  ]
  // The self test is added after withOwn(), so a line's own sections can't move or replace it. An
  // empty list for tested still adds the section, since an empty array is truthy; leave the field
  // out to have none.
  return [...withOwn(common, own), ...(tested ? [selfTest(under(...tested))] : [])]
}
