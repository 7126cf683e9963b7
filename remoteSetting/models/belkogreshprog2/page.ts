import { onSite } from '../../../device/facts.ts'
import { low, signed } from '../../../device/places.ts'
import { choice, command, is, number, numbers, password, section, where, type Row } from '../../../device/rows.ts'
import { stoppingCurve } from '../blocks/frequencyPower.ts'
import { gridLimits } from '../blocks/gridLimits.ts'
import { gridStandard } from '../blocks/gridStandard.ts'
import { free } from '../blocks/registers.ts'
import { selfTest } from '../blocks/selfTest.ts'
import { onOff, switched } from '../blocks/switched.ts'
import { everyMode, factors } from '../families/older/powerFactor.ts'
import { factorRegisters } from './protocol.ts'

const reg = free(400)
const mode = low(factorRegisters[0])
const scans = { Off: 0, LowFreqScan: 1, MidFreqScan: 2, HighFreqScan: 3 }

const protection = [
  section('GridProtection', [
    ...gridLimits(reg.some(8), reg.some(8), number('MiddleVoltage', reg(), '40.0 ~ 300.0 V')).rows,
    number(['UnderVoltageStage', 3], reg(), '40.0 ~ 230.0 V'),
  ]),
  section('TenMinuteVoltage', [
    choice('TenMinuteVoltage', reg(), onOff),
    number('VoltageLimit', reg(), '230.0 ~ 300.0 V'),
  ]),
  section('FrequencyChange', [choice('FrequencyChange', reg(), onOff)]),
  section('GridConnection', [number('TStart', reg(), '0 ~ 1000 s')]),
  section('GridReconnection', [number('ReconnectionTime', reg(), '0 ~ 1000 s')]),
]

const reactivePower = [
  ...where(is(mode, 3), [
    ...numbers('Power_Point', reg.some(4), '0 ~ 100 %'),
    number('LockInVoltage', reg(), '80 ~ 120 %'),
    number('LockOutVoltage', reg(), '80 ~ 120 %'),
  ]),
  ...where(is(mode, 4), [
    ...numbers('Voltage_Point', reg.some(4), '115.0 ~ 312.0 V'),
    number(['ReactivePower_Point', 1], reg(), '-60.00 ~ 60.00 %'),
    number(['ReactivePower_Point', 4], reg(), '-60.00 ~ 60.00 %'),
    number('=3Tau', reg(), '0 ~ 60 s'),
    ...switched('LockFunction', reg(), [
      number('LockInPower', reg(), '0 ~ 100 %'),
      number('LockOutPower', reg(), '0 ~ 100 %'),
    ]),
  ]),
  number('FixedQPower', signed(reg()), '-60.00 ~ 60.00 %', is(mode, 5)),
]

const support = [
  section(
    'puFunction',
    switched('puFunction', reg(), [
      ...numbers('ResponseV', reg.some(4), '207.0 ~ 276.0 V'),
      ...numbers('SetPuPower', reg.some(4), '0 ~ 100 %'),
      number('=3Tau', reg(), '0 ~ 60 s'),
    ]),
  ),
  section(
    'OFPL_Setting',
    switched('OFPL_Setting', reg(), [
      ...stoppingCurve(reg(), reg()),
      number('StartFrequency', reg(), '50.00 ~ 52.00 Hz'),
      number('FrequencyAtLeastPower', reg(), '50.00 ~ 53.00 Hz'),
      number('Hysteresis', reg(), '0.00 ~ 2.00 Hz'),
      number('Droop', reg(), '0 ~ 100 %'),
      number('EntryDelay', reg(), '0 ~ 2000 ms'),
      number('ExitDelay', reg(), '0 ~ 2000 ms'),
    ]),
  ),
  section(
    'UFPL_Setting',
    switched('UFPL_Setting', reg(), [
      number('StartFrequency', reg(), '46.00 ~ 50.00 Hz'),
      number('FrequencyAtMostPower', reg(), '46.00 ~ 50.00 Hz'),
      number('Hysteresis', reg(), '0.00 ~ 2.00 Hz'),
      number('Droop', reg(), '0 ~ 100 %'),
      number('EntryDelay', reg(), '0 ~ 2000 ms'),
    ]),
  ),
  section('SoftStart', switched('SoftStart', reg(), [number('GradientPerMinute', reg(), '1.00 ~ 600.00 %')])),
  section(
    'H/LVRTFunction',
    switched('H/LVRTFunction', reg(), [
      number('UpperVoltage', reg(), '230.0 ~ 300.0 V'),
      number('LowerVoltage', reg(), '40.0 ~ 230.0 V'),
    ]),
  ),
  section('DRMFunction', [choice('DRMFunction', reg(), onOff)]),
  section('PowerLimit', [number('ActivePowerLimit', reg(), '0 ~ 100 %')]),
  section(
    'ExportControl',
    switched('ExportControl', reg(), [number('ExportLimit', reg(), '0 ~ 60000 W')], { Disable: 0, '=Meter': 1 }),
  ),
]

const installation = [
  section('PvConnection', [choice('PvConnection', reg(), { Multi: 0, Comm: 1 })]),
  section(
    'Global_MPPT',
    reg.some(3).map((input, index) => choice(['MPPT', index + 1], input, scans)),
  ),
  section('NeutralLine', [choice('NeutralLine', reg(), onOff)]),
  section('InverterStartStop', [choice('InverterStartStop', reg(), onOff)]),
  section('ParallelSetting', [
    choice('ParallelSetting', reg(), onOff),
    choice('Master_Slaver_Settings', reg(), { '=Slave': 0, '=Master': 1 }),
    number('ParallelPower', reg(), '0 ~ 60000 W'),
  ]),
  section('Modbus', [
    choice('Function_Select', reg(), { '=Com485': 0, '=Ev Charger': 1 }),
    number('Com485_Address', reg(), '1 ~ 255'),
    number('AdaptBoxG2_Address', reg(), '1 ~ 255'),
  ]),
]
const arc = [choice('Arc_Enable', reg(), onOff), command('ARC_Clear', reg())]

/** The advanced page. The rows of the arc threshold depend on the edition. */
export const pageOf = (threshold: Row[]) => [
  gridStandard(61),
  ...protection,
  section('PowerFactor', [factors(everyMode, { field: 'Data' }, factorRegisters), ...reactivePower]),
  ...support,
  ...installation,
  section('ARCCheck', [...arc, ...threshold]),
  selfTest((at) => !at(onSite)),
  section('NewPassword', [password('NewPassword', reg())]),
]
