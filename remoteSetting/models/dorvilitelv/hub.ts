import { everyday } from '../families/lowVoltage/hub.ts'
import workMode from './workMode.ts'

/** As on the larger sister, though nobody has confirmed it. */
export default everyday(workMode)
