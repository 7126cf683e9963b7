import { choice, command, number, section } from '../../../../device/rows.ts'
import { meter } from './names.ts'

export default [
  section('MeterFunction', [choice('MeterFunction', meter.on, { Disable: 0, Enable: 1 })]),
  section('Meter1ID', [number('Meter1ID', meter.first, '1 ~ 200')]),
  section('Meter2ID', [number('Meter2ID', meter.second, '1 ~ 200')]),
  section('Reset', [command('ResetMeter1Energy', meter.resetFirst), command('ResetMeter2Energy', meter.resetSecond)]),
]
