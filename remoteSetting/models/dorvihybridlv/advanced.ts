import { withOwn } from '../blocks/own.ts'
import { others, standard } from '../families/lowVoltage/advanced.ts'
import { batteryType } from '../families/lowVoltage/hub.ts'

export default withOwn([standard, ...others], ['Battery', batteryType])
