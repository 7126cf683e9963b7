import { scaled } from '../../../device/places.ts'
import { assumed, choice, command, is, number, password, section, show, stepped } from '../../../device/rows.ts'
import { onOff } from './common.ts'

const tripTime = (label: string, reg: number) => stepped(20, number(label, reg, '0 ~ 60000 ms'))

/** When the device leaves the grid. */
export const protection = [
  section('GridProtection', [
    section('FastProtection', [
      number('UnderVoltage', 200, '40.0 ~ 230.0 V'),
      tripTime('UnderVoltageTime', 269),
      number('OverVoltage', 201, '230.0 ~ 300.0 V'),
      tripTime('OverVoltageTime', 270),
      number('UnderFrequency', 202, '45.00 ~ 60.00 Hz'),
      tripTime('UnderFrequencyTime', 271),
      number('OverFrequency', 203, '50.00 ~ 65.00 Hz'),
      tripTime('OverFrequencyTime', 272),
    ]),
    section('SlowProtection', [
      number('UnderVoltage', 207, '40.0 ~ 230.0 V'),
      tripTime('UnderVoltageTime', 273),
      number('OverVoltage', 208, '230.0 ~ 300.0 V'),
      tripTime('OverVoltageTime', 274),
      number('UnderFrequency', 209, '45.00 ~ 60.00 Hz'),
      tripTime('UnderFrequencyTime', 275),
      number('OverFrequency', 210, '50.00 ~ 65.00 Hz'),
      tripTime('OverFrequencyTime', 276),
    ]),
  ]),
  section('TenMinuteVoltage', [number('VoltageLimit', 206, '230.0 ~ 300.0 V')]),
  section('TripValues', [
    show('TripVoltage', scaled(10, 338), 'V'),
    show('TripFrequency', scaled(100, 337), 'Hz'),
    show('LossOfMains', 339),
  ]),
].map(assumed)

/** How the device supports the grid. */
export const support = [
  section('puFunction', [
    choice('puFunction', 82, onOff),
    number(['ResponseV', 2], 84, '207.0 ~ 276.0 V', is(82, 1)),
    number(['ResponseV', 3], 85, '207.0 ~ 276.0 V', is(82, 1)),
    number(['ResponseV', 4], 86, '207.0 ~ 276.0 V', is(82, 1)),
  ]),
  section('OFPL_Setting', [
    number('StartFrequency', 299, '50.00 ~ 52.00 Hz'),
    number('Droop', 300, '0 ~ 100 %'),
    stepped(50, number('DelayTime', 301, '0 ~ 2000 ms')),
  ]),
  section('SoftStart', [number('GradientPerMinute', 325, '1.00 ~ 600.00 %')]),
  section('H/LVRTFunction', [choice('H/LVRTFunction', 121, onOff)]),
  section('DRMFunction', [choice('DRMFunction', 119, onOff)]),
].map(assumed)

/** The device itself, and what it is connected to. */
export const installation = [
  section('LineImpedance', [
    choice('LineImpedanceCheck', 343, onOff),
    number('LineImpedance', 344, '0 ~ 1000 mΩ', is(343, 1)),
    command('ResetLineImpedance', 345),
  ]),
  section('PvConnection', [choice('PvConnection', 94, { Comm: 1, Multi: 2 })]),
  section('EarthDetect', [choice('EarthDetect', 143, onOff)]),
  section('InverterStartStop', [choice('InverterStartStop', 130, onOff)]),
  section('NewPassword', [password('NewPassword', 80)]),
].map(assumed)
