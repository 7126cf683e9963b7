import { choice, mayBe, section } from '../../../device/rows.ts'
import { withOwn } from '../blocks/own.ts'
import { selfTest } from '../blocks/selfTest.ts'
import { others, standard } from '../families/lowVoltage/advanced.ts'
import { safetyCode } from '../families/lowVoltage/common.ts'
import { batteryType } from '../families/lowVoltage/hub.ts'

const second = section('SecondMeter', [choice('ModeSelect', 640, { '=None': 0, Meter: 1, '=CT': 2 })])

export default withOwn(
  [standard, ...others],
  [selfTest(mayBe(safetyCode, 9, 32)), 'Battery', batteryType, 'MeterCTSettings', second],
)
