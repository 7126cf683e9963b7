import { custom, section, type Condition } from '../../../device/rows.ts'

/** All grid standards for which a line asks for it: they count for lines of which nobody knows their own. */
export const anyTested = [9, 12, 24, 32, 38, 39, 49]

/** The self test that Italian grid standards ask for, where it holds. */
export const selfTest = (when?: Condition) =>
  section('Self_Test', [custom(() => import('../../components/SelfTest.vue'))], when)
