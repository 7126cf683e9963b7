import { is } from '../../../device/rows.ts'
import { selfTest } from '../selfTest.ts'
import basic from './basic.ts'
import { safetyCode } from './common.ts'

/** Through the cloud, older devices take no self test. */
export default [...basic, selfTest(is(safetyCode, 24))]
