import { everyday } from '../families/lowVoltage/hub.ts'
import workMode from './workMode.ts'

/** Where a value is read is known; that it is written there, too, is not. */
export default everyday(workMode)
