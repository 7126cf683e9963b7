import { section, type Condition } from '../../../device/rows.ts'
import { figures, tens } from './figures.ts'

/** How sensitive arc detection is, in tens of percent. */
export const arcSensitivity = (reg: number, when?: Condition) =>
  section('ArcSensitivity', [figures('ArcSensitivity', reg, tens())], when)
