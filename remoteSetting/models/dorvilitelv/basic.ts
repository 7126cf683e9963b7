import { assumed } from '../../../device/rows.ts'
import basic from '../families/lowVoltage/basic.ts'

export default basic.map(assumed)
