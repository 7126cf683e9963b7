import { choice, section } from '../../../device/rows.ts'
import { withOwn } from '../blocks/own.ts'
import { others, standard } from '../families/lowVoltage/advanced.ts'
import { batteryType } from '../families/lowVoltage/hub.ts'

const second = section('SecondMeter', [choice('ModeSelect', 640, { '=None': 0, Meter: 1, '=CT': 2 })])

export default withOwn([standard, ...others], ['Battery', batteryType, 'MeterCTSettings', second])
