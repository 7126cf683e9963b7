import { choice, number, numbers, section } from '../../../device/rows.ts'
import { gridConnection } from '../blocks/gridConnection.ts'
import { reactivePower } from '../blocks/reactivePower.ts'
import { free } from '../blocks/registers.ts'
import { switched } from '../blocks/switched.ts'
import { byFrequency, byVoltage, rideThrough } from '../families/singlePhase/grid.ts'

const reg = free(400)
const curve = (register: number) => choice('CurveSetting', register, { '=a': 0, '=b': 1, '=c': 2 })
const modes = { Off: 0, OverExcited1: 1, UnderExcited1: 2, 'PF(P)': 3, 'Q(u)': 4, FixedQPower: 5, 'Q(p)': 6 }

/** Grid protection and support. Their registers are unknown. */
export default [
  section('GridProtection', [
    ...numbers('OverVoltage_L', reg.some(3), '180.0 ~ 300.0 V'),
    ...numbers('OverVoltageTime_L', reg.some(3), '0 ~ 60000 ms'),
    ...numbers('UnderVoltage_L', reg.some(3), '40.0 ~ 230.0 V'),
    ...numbers('UnderVoltageTime_L', reg.some(3), '0 ~ 60000 ms'),
    ...numbers('OverFrequency_L', reg.some(3), '50.00 ~ 65.00 Hz'),
    ...numbers('OverFrequencyTime_L', reg.some(3), '0 ~ 60000 ms'),
    ...numbers('UnderFrequency_L', reg.some(3), '45.00 ~ 60.00 Hz'),
    ...numbers('UnderFrequencyTime_L', reg.some(3), '0 ~ 60000 ms'),
  ]),
  section(
    'TenMinuteVoltage',
    switched('TenMinuteVoltage', reg(), [
      number('VoltageLimit', reg(), '180.0 ~ 300.0 V'),
      number('TripTime', reg(), '0 ~ 1200 s'),
    ]),
  ),
  ...gridConnection(free(440), 'HighVoltage'),
  section('FrequencyChange', [
    number('FrequencyChangeLimit', reg(), '0.00 ~ 10.00 Hz/s'),
    number('OperateTime', reg(), '0 ~ 5000 ms'),
  ]),
  ...byFrequency([curve(252)], [curve(254)]),
  byVoltage([
    choice('CurveSetting', 84, { '=a': 0, '=b': 1 }),
    ...numbers('SetPuPower', [167, 104, 168, 169], '0 ~ 100 %'),
  ]),
  rideThrough,
  reactivePower(free(460), modes, { byPower: true }),
]
