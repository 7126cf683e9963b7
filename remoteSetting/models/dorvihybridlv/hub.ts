import { everyday } from '../families/lowVoltage/hub.ts'
import workMode from './workMode.ts'

export default everyday(workMode)
