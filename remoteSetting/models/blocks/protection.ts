import { number, numbers, section } from '../../../device/rows.ts'
import type { Free } from './registers.ts'

interface Limits {
  volts?: string
  hertz?: string
  time?: string
}

/** When the inverter leaves the grid, in three stages, and when it comes back. */
export const protection = (reg: Free, { volts, hertz, time = '0 ~ 60000 ms' }: Limits = {}) => [
  section('VoltageProtection', [
    ...numbers('OverVoltageStage', reg.some(3), volts ?? '180.0 ~ 300.0 V'),
    ...numbers('OverVoltageTimeStage', reg.some(3), time),
    ...numbers('UnderVoltageStage', reg.some(3), volts ?? '40.0 ~ 230.0 V'),
    ...numbers('UnderVoltageTimeStage', reg.some(3), time),
    number('HighVoltage', reg(), volts ?? '180.0 ~ 300.0 V'),
    number('LowVoltage', reg(), volts ?? '40.0 ~ 230.0 V'),
    number('ReconnectionTime', reg(), '0 ~ 900 s'),
    number('TenMinuteVoltage', reg(), volts ?? '180.0 ~ 300.0 V'),
  ]),
  section('FrequencyProtection', [
    ...numbers('OverFrequencyStage', reg.some(3), hertz ?? '50.00 ~ 65.00 Hz'),
    ...numbers('OverFrequencyTimeStage', reg.some(3), time),
    ...numbers('UnderFrequencyStage', reg.some(3), hertz ?? '45.00 ~ 60.00 Hz'),
    ...numbers('UnderFrequencyTimeStage', reg.some(3), time),
    number('HighFrequency', reg(), hertz ?? '50.00 ~ 65.00 Hz'),
    number('LowFrequency', reg(), hertz ?? '45.00 ~ 60.00 Hz'),
    number('ReconnectionTime', reg(), '0 ~ 900 s'),
  ]),
]
