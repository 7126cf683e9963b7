import { custom, section, type Condition } from '../../../device/rows.ts'

/** The self test that Italian grid standards ask for, where it holds. */
export const selfTest = (when?: Condition) =>
  section('Self_Test', [custom(() => import('../../components/SelfTest.vue'))], when)
