/*
 * Builds the grid, support and installation sections of older devices as plain lists of rows over
 * registers. The sections are declared broadly, and `held` later drops rows whose registers have
 * no position, so a missing row is a matter of the line's order rather than of these lists.
 * `supportWith` goes through `byVoltage` and moves the shared gradient between two sections;
 * without a soft start the SoftStart section is left empty, which makes `held` remove it.
 * `reactiveRange` returns a function, because its limits are known only once the answer is read: a
 * reported 0 stays 0, and an unread limit becomes 6000 or -6000 by default.
 */
import { deviceType } from '../../../../device/facts.ts'
import type { Words } from '../../../../device/places.ts'
import {
  choice,
  command,
  is,
  mayBe,
  number,
  password,
  section,
  show,
  stepped,
  type Row,
} from '../../../../device/rows.ts'
import { gridLimits } from '../../blocks/gridLimits.ts'
import { onOff, switched } from '../../blocks/switched.ts'
import { own } from './protocol.ts'

// All settings of older devices. A line shows those that its answer contains: see `held`.

/** When the device leaves the grid. */
export const protection = [
  gridLimits(
    [200, 269, 201, 270, 202, 271, 203, 272],
    [207, 273, 208, 274, 209, 275, 210, 276],
    number('MiddleVoltage', own.middleVoltage, '40.0 ~ 300.0 V'),
  ),
  section('TenMinuteVoltage', [
    choice('TenMinuteVoltage', own.tenMinuteVoltage, onOff),
    number('VoltageLimit', 206, '230.0 ~ 300.0 V'),
  ]),
  section('FrequencyChange', [choice('FrequencyChange', own.frequencyChange, onOff)]),
  section('TripValues', [
    show('TripVoltage', own.tripVoltage, 'V'),
    show('TripFrequency', own.tripFrequency, 'Hz'),
    show('LossOfMains', own.lossOfMains),
  ]),
  section('GridConnection', [
    number('TStart', own.start, '0 ~ 1000 s'),
    number('ReconnectionTime', own.reconnection, '0 ~ 1000 s'),
    choice('ConditionalConnection', own.conditionalConnection, onOff),
  ]),
]

/**
 * Ties the start frequency, droop, delay and power limit of OFPL_Setting to the switch in register
 * 502. `held` looks at the places of rows and not at their conditions. Registers 299 to 301 are in
 * the common order, so on a line without a position for 502 these rows stay while their switch
 * goes.
 */
const responds = mayBe(own.frequencyResponse, 1)

/**
 * One row for two possible homes, since both would write register 325. In `byVoltage` it stands
 * outside `switched`, so it doesn't depend on register 82. With a soft start it is copied with a
 * condition of its own, and this constant stays unconditional. The two decimals match the
 * hundredths in protocol.ts: 600.00 % is 60000 in the register.
 */
const gradient = number('GradientPerMinute', 325, '1.00 ~ 600.00 %')

/** Less power at high voltage. */
export const byVoltage = (more: Row[] = [], first: Row[] = [], last: Row[] = [gradient]) =>
  section('puFunction', [
    ...switched('puFunction', 82, [
      ...first,
      number(['ResponseV', 2], 84, '207.0 ~ 276.0 V'),
      number(['ResponseV', 3], 85, '207.0 ~ 276.0 V'),
      number(['ResponseV', 4], 86, '207.0 ~ 276.0 V'),
      ...more,
    ]),
    ...last,
  ])

/** How the device supports the grid. Its gradient is that of a soft start, or else that of P(U). */
export const supportWith = (softStart = false) => [
  byVoltage(
    [number('DelayTime', own.responseDelay, '0 ~ 60 s')],
    [number(['ResponseV', 1], own.firstResponse, '180.0 ~ 276.0 V')],
    softStart ? [] : [gradient],
  ),
  section('OFPL_Setting', [
    choice('OFPL_Setting', own.frequencyResponse, onOff),
    number('StartFrequency', 299, '50.00 ~ 52.00 Hz', responds),
    number('Droop', 300, '0 ~ 100 %', responds),
    stepped(50, number('DelayTime', 301, '0 ~ 2000 ms', responds)),
    number('PowerLimitFrom', own.highFrequency, '50.00 ~ 52.00 Hz', responds),
  ]),
  section('UFPL_Setting', [number('StartFrequency', own.lowFrequency, '46.00 ~ 50.00 Hz')]),
  section(
    'SoftStart',
    softStart ? [choice('SoftStart', own.softStart, onOff), { ...gradient, when: mayBe(own.softStart, 1) }] : [],
  ),
  section('H/LVRTFunction', [choice('H/LVRTFunction', own.rideThrough, onOff)]),
  section('DRMFunction', [choice('DRMFunction', own.drm, onOff)]),
  section('GridService', [choice('GridService', own.gridService, onOff)]),
]

/**
 * The impedance value counts while register 521 holds 1. The reset command goes by the device type
 * instead, and can't keep the section alive: `held` drops a section that has nothing but commands
 * left.
 */
const checksImpedance = is(own.lineImpedanceCheck, 1)

/** The device itself, and what it is connected to. */
export const installation = [
  section('Battery', [choice('WakeBattery', own.wakeBattery, onOff), number('MinSoc', 231, '10 ~ 100 %')]),
  section('LineImpedance', [
    choice('LineImpedanceCheck', own.lineImpedanceCheck, onOff),
    number('LineImpedance', own.lineImpedance, '0 ~ 1000 mΩ', checksImpedance),
    command('ResetLineImpedance', 523, 1, is(deviceType, 4)),
  ]),
  section('PvConnection', [choice('PvConnection', 94, { Comm: 1, Multi: 2 })]),
  section('Global_MPPT', [choice('Global_MPPT', own.mppt, onOff)]),
  section('NeutralLine', [choice('NeutralLine', own.neutralLine, { Enable: 0, Disable: 1 })]),
  section('EarthDetect', [choice('EarthDetect', own.earthDetect, onOff)]),
  section('InverterStartStop', [choice('InverterStartStop', own.operation, onOff)]),
  section('ParallelSetting', [choice('ParallelSetting', own.parallel, { Free: 0, '=Master': 1 })]),
  section('NewPassword', [password('NewPassword', 80)]),
]

/** How much reactive power the device can give. Some devices tell it. */
export const reactiveRange =
  (most = 6000) =>
  (at: Words) =>
    `${own.leastReactive.read(at) ?? -most} ~ ${own.mostReactive.read(at) ?? most} Var`
