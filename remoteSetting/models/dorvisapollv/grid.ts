import { signed } from '../../../device/places.ts'
import { assumed, choice, is, number, numbers, section, stepped, where } from '../../../device/rows.ts'
import { onOff } from './common.ts'

const curves = { '=a': 0, '=b': 1, '=c': 2 }
const twoCurves = { '=a': 0, '=b': 1 }

const mode = 188
const modes = {
  Off: 0,
  OverExcited1: 1,
  UnderExcited1: 2,
  'PF(P)': 3,
  'Q(u)': 4,
  FixedQPower: 5,
  'Q(p)': 6,
}

/** Grid protection and support. The line's documents name these settings, but not their registers. */
export default [
  section('GridProtection', [
    ...numbers('OverVoltage_L', [320, 321, 322], '180.0 ~ 300.0 V'),
    ...numbers('OverVoltageTime_L', [323, 324, 325], '0 ~ 60000 ms'),
    ...numbers('UnderVoltage_L', [326, 327, 328], '40.0 ~ 230.0 V'),
    ...numbers('UnderVoltageTime_L', [329, 330, 331], '0 ~ 60000 ms'),
    ...numbers('OverFrequency_L', [332, 333, 334], '50.00 ~ 65.00 Hz'),
    ...numbers('OverFrequencyTime_L', [335, 336, 337], '0 ~ 60000 ms'),
    ...numbers('UnderFrequency_L', [338, 339, 340], '45.00 ~ 60.00 Hz'),
    ...numbers('UnderFrequencyTime_L', [341, 342, 343], '0 ~ 60000 ms'),
  ]),
  section('TenMinuteVoltage', [
    choice('TenMinuteVoltage', 62, onOff),
    ...where(is(62, 1), [number('VoltageLimit', 63, '180.0 ~ 300.0 V'), number('TripTime', 64, '0 ~ 1200 s')]),
  ]),
  section('GridConnection', [
    number('LowFrequency', 65, '45.00 ~ 60.00 Hz'),
    number('HighFrequency', 66, '50.00 ~ 65.00 Hz'),
    number('LowVoltage', 67, '40.0 ~ 230.0 V'),
    number('ObservationTime', 68, '0 ~ 900 s'),
    number('CheckingTime', 69, '0 ~ 900 s'),
    choice('PowerGradient', 70, onOff),
    number('GradientPerMinute', 71, '1 ~ 6000 %', is(70, 1)),
  ]),
  section('GridReconnection', [
    number('LowFrequency', 72, '45.00 ~ 60.00 Hz'),
    number('HighFrequency', 73, '50.00 ~ 65.00 Hz'),
    number('LowVoltage', 74, '40.0 ~ 230.0 V'),
    number('HighVoltage', 75, '180.0 ~ 300.0 V'),
    number('ObservationTime', 76, '0 ~ 900 s'),
    number('ReconnectionTime', 77, '0 ~ 900 s'),
    choice('PowerGradient', 78, onOff),
    number('GradientPerMinute', 81, '1 ~ 6000 %', is(78, 1)),
  ]),
  section('FrequencyChange', [
    number('FrequencyChangeLimit', 361, '0.00 ~ 10.00 Hz/s'),
    number('OperateTime', 362, '0 ~ 5000 ms'),
  ]),
  section('OFPL_Setting', [
    choice('CurveSetting', 252, curves),
    choice('CurveType', 88, { Symmetry: 0, Asymmetry: 1 }),
    number('StopTime_OFPL', 89, '0 ~ 900 s', is(88, 1)),
    number('StartFrequency', 90, '50.10 ~ 50.50 Hz'),
    number('EndFrequency', 131, '49.55 ~ 52.00 Hz'),
    number('Droop', 91, '2 ~ 12 %'),
    number('DelayTime', 92, '0 ~ 2000 ms'),
    number('FrequencyAtLeastPower', 163, '51.00 ~ 53.00 Hz'),
    number('TransitionFrequency', 165, '50.50 ~ 52.00 Hz'),
  ]),
  section('UFPL_Setting', [
    choice('CurveSetting', 254, curves),
    number('StartFrequency', 93, '46.00 ~ 49.90 Hz'),
    number('EndFrequency', 132, '46.00 ~ 50.45 Hz'),
    number('Droop', 94, '2 ~ 12 %'),
    stepped(50, number('DelayTime', 95, '0 ~ 2000 ms')),
    number('FrequencyAtMostPower', 164, '47.00 ~ 49.00 Hz'),
    number('ChargeStopFrequency', 166, '48.00 ~ 49.50 Hz'),
  ]),
  section('puFunction', [
    choice('puFunction', 82, onOff),
    ...where(is(82, 1), [
      choice('CurveSetting', 84, twoCurves),
      ...numbers('ResponseV', [83, 150, 85, 86], '207.0 ~ 276.0 V'),
      ...numbers('SetPuPower', [167, 104, 168, 169], '0 ~ 100 %'),
      number('=3Tau', 137, '3 ~ 180 s'),
    ]),
  ]),
  section('H/LVRTFunction', [
    choice('H/LVRTFunction', 121, onOff),
    ...where(is(121, 1), [
      choice('FRT_ZeroCurrent', 124, onOff),
      number('UpperVoltage', 123, '230.0 ~ 276.0 V'),
      number('LowerVoltage', 122, '46.0 ~ 230.0 V'),
    ]),
  ]),
  section('PowerFactor', [
    choice('PowerFactorMode', mode, modes),
    number('PowerFactor', 363, '0.80 ~ 1.00', is(mode, 1, 2)),
    ...where(is(mode, 3), [
      choice('CurveDirection', 364, { Capacitive: 0, Inductive: 1 }),
      ...numbers('PowerFactor_Point', [365, 366, 367, 368], '0.80 ~ 1.00'),
      ...numbers('Power_Point', [369, 370, 371, 372], '0 ~ 100 %'),
      number('=3Tau', 373, '0 ~ 60 s'),
      choice('LockFunction', 374, onOff),
      ...where(is(374, 1), [
        number('LockInVoltage', 375, '180.0 ~ 300.0 V'),
        number('LockOutVoltage', 376, '180.0 ~ 300.0 V'),
      ]),
    ]),
    ...where(is(mode, 4), [
      choice('CurveSetting', 377, twoCurves),
      ...numbers('Voltage_Point', [378, 379, 380, 381], '115.0 ~ 312.0 V'),
      ...numbers('ReactivePower_Point', [382, 383, 384, 385], '-60.00 ~ 60.00 %'),
      number('=K', 386, '-0.1 ~ 0.1'),
      number('=3Tau', 387, '0 ~ 60 s'),
      number('DelayTime', 388, '0 ~ 60 s'),
      choice('LeastPowerFactor', 389, onOff),
      number('PowerFactor', 390, '0.00 ~ 1.00', is(389, 1)),
      choice('LockFunction', 391, onOff),
      ...where(is(391, 1), [number('LockInPower', 392, '0 ~ 100 %'), number('LockOutPower', 393, '0 ~ 100 %')]),
    ]),
    ...where(is(mode, 5), [
      // How much the device can give stands in registers of its own.
      number('FixedQPower', signed(394), (at) => `${signed(395).read(at) ?? 0} ~ ${at(396) ?? 0} Var`),
      number('=3Tau', 397, '0 ~ 60 s'),
    ]),
    ...where(is(mode, 6), [
      choice('CurveSetting', 398, twoCurves),
      ...numbers('ReactivePower_Point', [399, 400, 401, 402], '-60.00 ~ 60.00 %'),
      ...numbers('Power_Point', [403, 404, 405, 406], '-100 ~ 100 %'),
      number('=3Tau', 407, '0 ~ 80 s'),
      choice('LockFunction', 408, onOff),
      ...where(is(408, 1), [
        number('LockInVoltage', 409, '115.0 ~ 312.0 V'),
        number('LockOutVoltage', 410, '115.0 ~ 312.0 V'),
      ]),
    ]),
  ]),
].map(assumed)
