import basic from '../families/lowVoltage/basic.ts'

export default basic
