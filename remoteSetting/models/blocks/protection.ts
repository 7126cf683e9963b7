import { number, numbers, section } from '../../../device/rows.ts'
import type { Free } from './registers.ts'

/** When the inverter leaves the grid, in three stages, and when it comes back. */
export const protection = (reg: Free) => [
  section('VoltageProtection', [
    ...numbers('OverVoltageStage', reg.some(3), '180.0 ~ 300.0 V'),
    ...numbers('OverVoltageTimeStage', reg.some(3), '0 ~ 60000 ms'),
    ...numbers('UnderVoltageStage', reg.some(3), '40.0 ~ 230.0 V'),
    ...numbers('UnderVoltageTimeStage', reg.some(3), '0 ~ 60000 ms'),
    number('HighVoltage', reg(), '180.0 ~ 300.0 V'),
    number('LowVoltage', reg(), '40.0 ~ 230.0 V'),
    number('ReconnectionTime', reg(), '0 ~ 900 s'),
    number('TenMinuteVoltage', reg(), '180.0 ~ 300.0 V'),
  ]),
  section('FrequencyProtection', [
    ...numbers('OverFrequencyStage', reg.some(3), '50.00 ~ 65.00 Hz'),
    ...numbers('OverFrequencyTimeStage', reg.some(3), '0 ~ 60000 ms'),
    ...numbers('UnderFrequencyStage', reg.some(3), '45.00 ~ 60.00 Hz'),
    ...numbers('UnderFrequencyTimeStage', reg.some(3), '0 ~ 60000 ms'),
    number('HighFrequency', reg(), '50.00 ~ 65.00 Hz'),
    number('LowFrequency', reg(), '45.00 ~ 60.00 Hz'),
    number('ReconnectionTime', reg(), '0 ~ 900 s'),
  ]),
]
