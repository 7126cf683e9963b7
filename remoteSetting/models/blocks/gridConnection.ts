import { number, section } from '../../../device/rows.ts'
import type { Free } from './registers.ts'
import { switched } from './switched.ts'

const gridIsFine = (reg: Free, lacks?: 'HighVoltage') => [
  number('LowFrequency', reg(), '45.00 ~ 60.00 Hz'),
  number('HighFrequency', reg(), '50.00 ~ 65.00 Hz'),
  number('LowVoltage', reg(), '40.0 ~ 230.0 V'),
  ...(lacks ? [] : [number('HighVoltage', reg(), '180.0 ~ 300.0 V')]),
  number('ObservationTime', reg(), '0 ~ 900 s'),
]
const gradient = (reg: Free) => switched('PowerGradient', reg(), [number('GradientPerMinute', reg(), '1 ~ 6000 %')])

/** What the grid has to be like, and for how long, before the inverter connects, and before it does so again. */
export const gridConnection = (reg: Free, lacks?: 'HighVoltage') => [
  section('GridConnection', [...gridIsFine(reg, lacks), number('CheckingTime', reg(), '0 ~ 900 s'), ...gradient(reg)]),
  section('GridReconnection', [...gridIsFine(reg), number('ReconnectionTime', reg(), '0 ~ 900 s'), ...gradient(reg)]),
]
